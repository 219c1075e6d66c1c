using Cinderlot.Engine.Text;
using SkiaSharp;

namespace Cinderlot.Engine.Layouts;

/// <summary>Defines colours, fonts and groups of attributes by name, so that the look of the game can be changed in one place.</summary>
public sealed class StyleSheet
{
    private readonly Dictionary<string, Color> colors = new() { ["white"] = Engine.Color.White, ["black"] = Engine.Color.Black };
    private readonly Dictionary<string, Color> tagColors = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, FontFace> fonts = [];
    private readonly Dictionary<string, Element> styles = [];

    internal StyleSheet(List<Element> entries, string packageFolder)
    {
        var problems = new Problems();
        foreach (Element entry in entries) problems.Try(() => Add(entry, packageFolder));
        foreach (Element font in entries.Where(entry => entry.Name == "Font")) problems.Try(() => LinkFont(font));
        problems.ThrowIfAny();
    }

    public FontFace BodyFont => fonts.GetValueOrDefault("body") ?? FontFace.System;

    /// <summary>Whether one of the game's fonts is missing and a font of the system is used instead.</summary>
    public bool LacksFonts { get; private set; }

    /// <summary>Converts the name of a colour or #RRGGBB, optionally followed by an alpha value such as "60%".</summary>
    public Color Color(string text)
    {
        if (ValueParser.Words(text) is [var name, [.., '%'] alpha]) return Color(name).WithAlpha(ValueParser.Number(alpha[..^1]) / 100);
        return colors.TryGetValue(text, out Color color) || Engine.Color.TryParse(text, out color)
            ? color
            : throw new FormatException($"the style sheet has no colour \"{text}\"");
    }

    public FontFace Font(string name) =>
        fonts.GetValueOrDefault(name) ?? throw new FormatException($"the style sheet has no font \"{name}\"");

    /// <summary>
    /// Returns the colour for a colour tag in a text, or null if it is invalid. The style sheet replaces some colours of the texts, because
    /// they do not suit dark panels.
    /// </summary>
    internal Color? TagColor(string text) =>
        tagColors.TryGetValue(text, out Color color) || colors.TryGetValue(text, out color) || Engine.Color.TryParse(text, out color)
            ? color
            : null;

    internal IEnumerable<Setting>? FindStyle(string name) =>
        styles.GetValueOrDefault(name)?.Settings.Where(setting => setting.Name != "name");

    private void Add(Element entry, string packageFolder)
    {
        string name = entry.Require("name").Value;
        switch (entry.Name)
        {
            case "Color": colors[name] = entry.Require("value").Read(Color); break;
            case "TagColor":
                foreach (string tag in ValueParser.Words(name)) tagColors[tag] = entry.Require("value").Read(Color);
                break;
            case "Font": fonts[name] = LoadFont(Path.Combine(packageFolder, entry.Require("file").Value)); break;
            case "Style" when styles.TryAdd(name, entry): break;
            case "Style": throw entry.Place.Error($"there is a style \"{name}\" already");
            default: throw entry.Place.Error($"a style sheet can contain only Color, TagColor, Font and Style, not {entry.Name}");
        }
    }

    private FontFace LoadFont(string file)
    {
        if (File.Exists(file) && SKTypeface.FromFile(file) is { } typeface) return new FontFace(typeface);
        LacksFonts = true;
        return FontFace.System;
    }

    private void LinkFont(Element entry)
    {
        FontFace face = Font(entry.Require("name").Value);
        if (face == FontFace.System) return;
        face.Bold = entry.Find("bold")?.Read(Font);
        face.Fallback = entry.Find("fallback")?.Read(Font);
    }
}
