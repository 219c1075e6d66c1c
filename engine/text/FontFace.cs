using System.Collections.Concurrent;
using SkiaSharp;

namespace Cinderlot.Engine.Text;

/// <summary>
/// A typeface with the widths of its glyphs. The widths are proportional to the font size, so they are measured at only one size.
/// </summary>
public sealed class FontFace
{
    private const float MeasuredSize = 256;

    private readonly ConcurrentDictionary<int, (ushort Id, float Advance)> glyphs = new();
    private readonly SKTypeface typeface;

    internal FontFace(SKTypeface typeface) => this.typeface = typeface;

    /// <summary>A font of the system, which replaces missing fonts.</summary>
    public static FontFace System { get; } = new(FindSystemTypeface());

    /// <summary>The typeface for the bold tag.</summary>
    internal FontFace? Bold { get; set; }

    /// <summary>The typeface for characters that this one does not contain.</summary>
    internal FontFace? Fallback { get; set; }

    public bool CanDraw(string text) => text.EnumerateRunes().All(letter => Glyph(letter.Value).Id != 0);

    /// <summary>Returns the typeface that contains the character, the glyph, and its width at font size 1.</summary>
    internal (FontFace Face, ushort Id, float Advance) Glyph(int codePoint)
    {
        (ushort id, float advance) = glyphs.GetOrAdd(codePoint, static (letter, face) => face.Measure(letter), this);
        return id == 0 && Fallback is not null ? Fallback.Glyph(codePoint) : (this, id, advance);
    }

    /// <summary>Returns the font in a given size. The caller must dispose it.</summary>
    public SKFont AtSize(float size) =>
        new(typeface, size) { Subpixel = true, LinearMetrics = true, Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.Slight };

    private (ushort, float) Measure(int codePoint)
    {
        using SKFont font = AtSize(MeasuredSize);
        ushort id = font.GetGlyph(codePoint);
        return (id, font.MeasureText([id]) / MeasuredSize);
    }

    private static SKTypeface FindSystemTypeface()
    {
        // On Linux, Skia's default font can have serifs, such as DejaVu Serif. If possible, this selects a font without them.
        const string Folder = "/usr/share/fonts";
        string? file = Directory.Exists(Folder)
            ? Directory.EnumerateFiles(Folder, "*Sans*.ttf", SearchOption.AllDirectories).MinBy(path => path.Length)
            : null;
        return (file is null ? null : SKTypeface.FromFile(file)) ?? SKTypeface.Default;
    }
}
