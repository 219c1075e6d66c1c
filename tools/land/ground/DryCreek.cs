using SkiaSharp;
using static Cinderlot.Land.Noise;

namespace Cinderlot.Land;

/// <summary>
/// A dry riverbed. It runs along the edges between cells, because cars and monsters are in the middle of the cells. Cars can cross it, so
/// its banks are too low to cast shadows like walls.
/// </summary>
internal sealed class DryCreek
{
    // In pixels: the depth of the riverbed, and the side of a cell seen from above.
    private const float Deep = 5, Side = Location.CellW / 1.5f;

    private readonly SKBitmap depths;

    /// <param name="Column">The riverbed begins at the right corner of this cell and runs downwards.</param>
    /// <param name="Turns">
    /// The turns of the riverbed, seen in the direction of the river: L for left, R for right. There is one turn of 60 degrees at each
    /// corner where three cells meet.
    /// </param>
    public sealed record Course(int Column, int Row, string Turns);

    public DryCreek(Location place, Course course, SKRect area)
    {
        // x and y are swapped, so that a column of the ground is a row here, which is faster to read.
        depths = new(new SKImageInfo((int)area.Height, (int)area.Width, SKColorType.Gray8, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(depths);
        canvas.Clear(SKColors.Black);
        canvas.SetMatrix(new SKMatrix(0, 1, -area.Top, 1, 0, -area.Left, 0, 0, 1));
        SKPoint[] line = Follow(place, course);
        using SKPath path = RoadNet.Curve(line);
        foreach (var (width, soft, tone) in new[] { (52f, 13f, 130), (26f, 6f, 255) })
        {
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, soft);
            SKColor[] shallowEnds = [SKColors.Transparent, Grey(tone), Grey(tone), SKColors.Transparent];
            using var ends = SKShader.CreateLinearGradient(line[0], line[^1], shallowEnds, [0, .06f, .9f, 1], SKShaderTileMode.Clamp);
            using var brush = new SKPaint
            {
                IsAntialias = true,
                IsStroke = true,
                StrokeWidth = width,
                Shader = ends,
                MaskFilter = blur,
                BlendMode = SKBlendMode.Lighten,
            };
            canvas.DrawPath(path, brush);
        }

        static SKColor Grey(int tone) => new((byte)tone, (byte)tone, (byte)tone);
    }

    /// <summary>Adds the riverbed to a column of the ground.</summary>
    /// <param name="x">The column within the area.</param>
    /// <param name="left">The left edge of the area.</param>
    public void Dig(int x, float left, float top, Soil soil, Span<float> heights, Span<Rgb> colours)
    {
        for (int y = 0; y < heights.Length; y++)
        {
            if (Read(x, y) == 0) continue;

            float slow = At(Soft, (left + x) * 1.7f, (top + y) * 1.7f);
            float fast = At(Ridge, (left + x) * 1.1f, (top + y) * 1.3f);
            float deep = Read(x + (int)(slow * 7 + fast * 3), y + (int)(fast * 4 - slow * 6)) / 255f;
            float bank = Step(.12f, .5f, deep);
            float bed = Step(.5f, .85f, deep + slow * .12f);
            float crack = SaltPan.Edge((left + x) * 6.4f + slow * 50, (top + y) * 6.4f / Camera.SinP + fast * 20, out _);
            float dry = bed * Sat(.55f + slow * 1.1f);
            heights[y] -= (bank * .7f + bed * .3f) * Deep + dry * Sat(1 - crack / 12) * .7f;
            Rgb mud = Colour.Mix(soil.B, Palette.Salt, .2f + dry * .25f) * (1 - dry * Sat(1 - crack / 12) * .3f);
            colours[y] = Colour.Mix(Colour.Mix(colours[y], soil.C * .92f, bank * .6f), mud, bed * .8f);
        }
    }

    private byte Read(int x, int y)
    {
        int column = Math.Clamp(x, 0, depths.Height - 1);
        return depths.GetPixelSpan()[column * depths.RowBytes + Math.Clamp(y, 0, depths.Width - 1)];
    }

    private static SKPoint[] Follow(Location place, Course course)
    {
        (float x, float y) = place.Centre(course.Column, course.Row);
        var line = new List<SKPoint> { new(x + Side, y) };
        int heading = 4; // in steps of 60 degrees, counterclockwise from the right
        foreach (char turn in course.Turns)
        {
            (float up, float right) = MathF.SinCos(heading * MathF.Tau / 6);
            SKPoint half = new(right * Side / 2, -up * Side / 2 * Camera.SinP);
            line.Add(line[^1] + half); // an additional point, so that the curve stays closer to the corners
            line.Add(line[^1] + half);
            heading += turn == 'L' ? 1 : -1;
        }
        return [.. line];
    }
}
