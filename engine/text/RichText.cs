using System.Globalization;
using System.Text.RegularExpressions;

namespace Cinderlot.Engine.Text;

/// <summary>The style of a part of a text. Null and 0 mean that the label's own value is used.</summary>
/// <param name="Pitch">The fixed width of every character, as a share of the font size.</param>
internal readonly record struct RunStyle(string? Color = null, float Size = 0, float Pitch = 0, bool Bold = false);

/// <summary>A part of a text with a single style, or an image in the text with the colour from its tag.</summary>
internal readonly record struct TextRun(
    string Text, RunStyle Style, string? Sprite = null, string? SpriteColor = null, bool TakesTextColor = false);

/// <summary>Reads the tags of a text. They can be unclosed, unquoted or self-closing. Unknown tags are shown as text.</summary>
internal static partial class RichText
{
    /// <summary>
    /// An invisible character. <see cref="Ui.TextLabel.AsTyped"/> inserts it after each "&lt;", so that this does not start a tag, and
    /// after signs before numbers, so that these signs are not replaced.
    /// </summary>
    public const char Joiner = '\u2060';

    public static List<TextRun> Parse(string text)
    {
        List<TextRun> runs = [];
        List<(string Name, string Value)> open = [];
        int taken = 0;
        foreach (Match tag in text.Contains('<') ? Tag().Matches(text) : Enumerable.Empty<Match>())
        {
            if (tag.Index > taken) runs.Add(new(text[taken..tag.Index], StyleOf(open)));
            taken = tag.Index + tag.Length;

            string name = tag.Groups["name"].Value.ToLowerInvariant();
            string value = tag.Groups["value"].Value;
            if (tag.Groups["end"].Success)
            {
                if (open.FindLastIndex(each => each.Name == name) is >= 0 and int index) open.RemoveAt(index);
            }
            else if (name == "sprite")
            {
                runs.Add(SpriteRun(value, tag.Groups["rest"].Value, StyleOf(open)));
            }
            else
            {
                open.Add((name, value));
            }
        }

        if (taken < text.Length) runs.Add(new(text[taken..], StyleOf(open)));
        return runs;
    }

    private static TextRun SpriteRun(string index, string attributes, RunStyle style)
    {
        Dictionary<string, string> named = [];
        foreach (Match each in Attribute().Matches(attributes))
            named[each.Groups["name"].Value.ToLowerInvariant()] = each.Groups["value"].Value;
        return new("", style, named.GetValueOrDefault("name", index), named.GetValueOrDefault("color"),
            named.GetValueOrDefault("tint", "0") != "0");
    }

    private static RunStyle StyleOf(List<(string Name, string Value)> open) => open.Aggregate(default(RunStyle), Apply);

    private static RunStyle Apply(RunStyle style, (string Name, string Value) tag) => tag.Name switch
    {
        "color" => style with { Color = tag.Value },
        "size" => style with { Size = Number(tag.Value) },
        "mspace" => style with { Pitch = Number(tag.Value.Replace("em", "")) },
        _ => style with { Bold = true },
    };

    // Reads the number of a tag. The decimal separator can be a point or a comma.
    private static float Number(string text) =>
        float.TryParse(text.Replace(',', '.'), CultureInfo.InvariantCulture, out float value) && value is > 0 and < 2000 ? value : 0;

    [GeneratedRegex("""(?i)<(?<end>/)?(?<name>color|size|mspace|b|sprite)(?:\s*=\s*"?(?<value>[^"<>\s/]*)"?)?(?<rest>\s[^<>]*?)?/?>""")]
    private static partial Regex Tag();

    [GeneratedRegex("""(?<name>\w+)(?:\s*=\s*(?:"(?<value>[^"]*)"|(?<value>[^\s"]+)))?""")]
    private static partial Regex Attribute();
}
