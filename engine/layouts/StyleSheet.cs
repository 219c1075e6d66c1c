using Cinderlot.Engine.Text;
using SkiaSharp;

namespace Cinderlot.Engine.Layouts;

/// <summary>Colours, fonts and bundles of attributes by name, so that a change of look is one edit.</summary>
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

    /// <summary>True when a font of this machine has to stand in for one of the game's.</summary>
    public bool LacksFonts { get; private set; }

    /// <summary>A name or #RRGGBB, with an alpha such as "60%" after it if wanted.</summary>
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
    /// What a colour tag is drawn in: texts bring some colours that would drown on dark panels. Null for one that cannot be read.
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
            default: throw entry.Place.Error($"a style sheet holds Color, TagColor, Font and Style, but no {entry.Name}");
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
