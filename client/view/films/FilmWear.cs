using SkiaSharp;

namespace Brassfold.Cinderlot.View.Films;

/// <summary>Makes a film look old: the image shakes and flickers, and shows dust, hairs and scratches.</summary>
internal static class FilmWear
{
    private const int ImagesPerScratch = 6;

    /// <summary>
    /// Returns how far the film image with this number is shifted. Each image has a different offset, so that the film shakes.
    /// </summary>
    public static SKPoint GetOffset(int image)
    {
        System.Random random = CreateRandom(image);
        return new(random.NextSingle() * 3 - 1.5f, random.NextSingle() * 4 - 2);
    }

    /// <param name="canvas">A canvas with 1000 x 900 units.</param>
    /// <param name="image">The number of the image. The same number always gives the same result.</param>
    public static void Paint(SKCanvas canvas, int image)
    {
        System.Random random = CreateRandom(image);
        _ = random.NextSingle() + random.NextSingle(); // skip the numbers that GetOffset uses

        float darkness = random.NextSingle() * 0.07f + (random.Next(14) == 0 ? 0.1f : 0);
        canvas.Box(SKRect.Create(-10, -10, 1020, 920), FilmTone.Black.WithShare(darkness * 0.7f));
        PaintSpecks(canvas, random);
        if (random.Next(3) == 0) PaintHair(canvas, random);
        PaintScratch(canvas, image);
    }

    private static System.Random CreateRandom(int image) => new(image * 7919 + 17);

    private static void PaintSpecks(SKCanvas canvas, System.Random random)
    {
        for (int i = random.Next(3, 9); i > 0; i--)
        {
            float x = random.NextSingle() * FilmReel.Width;
            float y = random.NextSingle() * FilmReel.Height;
            float radius = 1.5f + 4 * MathF.Pow(random.NextSingle(), 3);
            canvas.Disc(x, y, radius, (random.Next(3) == 0 ? FilmTone.White : FilmTone.Black).WithShare(0.85f));
        }
    }

    private static void PaintHair(SKCanvas canvas, System.Random random)
    {
        float x = random.NextSingle() * FilmReel.Width;
        float y = random.NextSingle() * FilmReel.Height;
        using var curve = new SKPathBuilder();
        curve.MoveTo(x, y);
        curve.CubicTo(x + Offset(), y + Offset(), x + Offset(), y + Offset(), x + Offset(), y + Offset());
        using SKPath hair = curve.Detach();
        using SKPaint brush = Ink.Brush(FilmTone.Black.WithShare(0.8f), line: 2.4f);
        canvas.DrawPath(hair, brush);

        float Offset() => random.NextSingle() * 90 - 45;
    }

    /// <summary>Draws a scratch that moves sideways and disappears after half a second.</summary>
    private static void PaintScratch(SKCanvas canvas, int image)
    {
        var random = new System.Random(image / ImagesPerScratch * 31 + 5);
        if (random.Next(3) != 0) return;

        float x = 80 + random.NextSingle() * 840 + image % ImagesPerScratch * (random.NextSingle() * 6 - 3);
        canvas.Box(SKRect.Create(x, -10, 2.2f, 920), FilmTone.White.WithShare(0.55f));
        canvas.Box(SKRect.Create(x + 3, -10, 1.4f, 920), FilmTone.Black.WithShare(0.45f));
    }
}
