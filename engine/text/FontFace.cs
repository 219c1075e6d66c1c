using System.Collections.Concurrent;
using SkiaSharp;

namespace Cinderlot.Engine.Text;

/// <summary>A typeface with the widths of its glyphs. They grow evenly with the size, so a text breaks alike in every window.</summary>
public sealed class FontFace
{
    private const float MeasuredSize = 256;

    private readonly ConcurrentDictionary<int, (ushort Id, float Advance)> glyphs = new();
    private readonly SKTypeface typeface;

    internal FontFace(SKTypeface typeface) => this.typeface = typeface;

    /// <summary>Stands in where a font is missing: one of this machine's.</summary>
    public static FontFace System { get; } = new(FindSystemTypeface());

    /// <summary>Serves the bold tag.</summary>
    internal FontFace? Bold { get; set; }

    /// <summary>Serves the letters that this face lacks.</summary>
    internal FontFace? Fallback { get; set; }

    public bool CanDraw(string text) => text.EnumerateRunes().All(letter => Glyph(letter.Value).Id != 0);

    /// <summary>The face that has this letter, its glyph there, and its advance for a size of 1.</summary>
    internal (FontFace Face, ushort Id, float Advance) Glyph(int codePoint)
    {
        (ushort id, float advance) = glyphs.GetOrAdd(codePoint, static (letter, face) => face.Measure(letter), this);
        return id == 0 && Fallback is not null ? Fallback.Glyph(codePoint) : (this, id, advance);
    }

    /// <summary>For pictures that set their own words; the caller disposes of it.</summary>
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
        // On Linux, Skia without fontconfig knows no default font and has to be shown a file.
        const string Folder = "/usr/share/fonts";
        string? file = Directory.Exists(Folder)
            ? Directory.EnumerateFiles(Folder, "*Sans*.ttf", SearchOption.AllDirectories).MinBy(path => path.Length)
            : null;
        return (file is null ? null : SKTypeface.FromFile(file)) ?? SKTypeface.Default;
    }
}
