using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>Paints dead trees and dry bushes as small images, each with its shadow on the ground.</summary>
internal static class Flora
{
    /// <param name="Foot">The position of the plant's foot in its image.</param>
    /// <param name="ShadeFoot">The position of the plant's foot in the image of its shadow.</param>
    public sealed record Plant(SKImage Body, SKPoint Foot, SKImage Shade, SKPoint ShadeFoot);

    public sealed record Standing(float X, float Y, float Size, Plant Plant);

    private readonly record struct Twig(float X, float Y, float X2, float Y2, float Width);

    public static readonly Plant[] Trees = [.. Enumerable.Range(0, 10).Select(i => Tree((uint)i + 40))];
    public static readonly Plant[] Scrub = [.. Enumerable.Range(0, 6).Select(i => Tuft((uint)i + 90))];

    /// <summary>Draws all shadows first, then the plants from back to front.</summary>
    public static void Draw(SKCanvas canvas, List<Standing> plants)
    {
        using var faint = new SKPaint { Color = SKColors.White.WithAlpha(107) };
        List<Standing> sorted = [.. plants.OrderBy(plant => plant.Y).ThenBy(plant => plant.X)];
        foreach (Standing plant in sorted) Draw(canvas, plant, plant.Plant.Shade, plant.Plant.ShadeFoot, faint);
        foreach (Standing plant in sorted) Draw(canvas, plant, plant.Plant.Body, plant.Plant.Foot, null);
    }

    private static void Draw(SKCanvas canvas, Standing at, SKImage picture, SKPoint foot, SKPaint? paint)
    {
        float k = at.Size;
        var place = new SKRect(
            at.X - foot.X * k, at.Y - foot.Y * k, at.X + (picture.Width - foot.X) * k, at.Y + (picture.Height - foot.Y) * k);
        canvas.DrawImage(picture, place, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }

    private static Plant Tree(uint seed)
    {
        var g = new Rng(seed);
        var twigs = new List<Twig>();
        float height = g.F(58, 82);
        Grow(twigs, ref g, 0, 0, -MathF.PI / 2 + g.F(-.16f, .16f), height, g.F(8, 11), 2);
        foreach (int root in new[] { -5, 0, 5 }) twigs.Add(new(0, -5, root * 1.7f, 1.5f, 5));
        return Paint(twigs, 150, 150, new(0x30, 0x25, 0x21), new(0x7A, 0x62, 0x4E), new(0xD2, 0xA8, 0x7A));
    }

    private static void Grow(List<Twig> twigs, ref Rng g, float x, float y, float angle, float length, float width, int forks)
    {
        float bend = g.F(-.22f, .22f);
        for (int i = 0; i < 4; i++)
        {
            float x2 = x + MathF.Cos(angle) * (length / 4);
            float y2 = y + MathF.Sin(angle) * (length / 4);
            twigs.Add(new(x, y, x2, y2, width));
            (x, y) = (x2, y2);
            width *= .86f;
            angle += bend + g.F(-.20f, .20f);
            angle += (-MathF.PI / 2 - angle) * .06f; // branches bend upwards
            if (forks == 0 || i == 0 || !g.Chance(forks > 1 ? .95f : .7f)) continue;

            float side = g.Chance(.5f) ? 1 : -1;
            Grow(twigs, ref g, x, y, angle + side * g.F(.55f, 1.05f), length * g.F(.45f, .68f), width * .68f, forks - 1);
        }
    }

    private static Plant Tuft(uint seed)
    {
        const int count = 13;
        var g = new Rng(seed);
        var twigs = new List<Twig>();
        for (int i = 0; i < count; i++)
        {
            float angle = -MathF.PI / 2 + (i / (count - 1f) - .5f) * 2.6f + g.F(-.1f, .1f);
            float length = g.F(9, 17);
            float x = MathF.Cos(angle);
            float y = MathF.Sin(angle);
            twigs.Add(new(x * 2, y * 2, x * length * .6f, y * length * .62f, 2.6f));
            twigs.Add(new(x * length * .6f, y * length * .62f, x * length * 1.1f, y * length * .85f, 1.5f));
        }
        return Paint(twigs, 60, 44, new(0x3C, 0x33, 0x25), new(0x70, 0x62, 0x40), new(0xB0, 0x98, 0x60));
    }

    private static Plant Paint(List<Twig> twigs, int width, int height, SKColor dark, SKColor middle, SKColor light)
    {
        SKPoint foot = new(width / 2f, height - 10);
        SKPoint shadeFoot = new(24, height * .32f + 8);
        SKImage body = Draw(width, height, (canvas, paint) =>
        {
            canvas.Translate(foot.X, foot.Y);
            foreach (var (colour, share, left, up) in new[] { (dark, 1.15f, 0, 0), (middle, .72f, .14f, .05f), (light, .30f, .30f, .08f) })
            {
                paint.Color = colour;
                foreach (var (x, y, x2, y2, w) in twigs)
                {
                    paint.StrokeWidth = w * share;
                    canvas.DrawLine(x - w * left, y - w * up, x2 - w * left * .86f, y2 - w * up, paint);
                }
            }
        });
        SKImage shade = Draw((int)(height * 1.28f + width * .6f), (int)(height * .36f + 18), (canvas, paint) =>
        {
            canvas.Translate(shadeFoot.X, shadeFoot.Y);
            canvas.Concat(new SKMatrix(.6f, -1.2f, 0, 0, .27f, 0, 0, 0, 1));
            paint.Color = new SKColor(0x1C, 0x12, 0x14);
            foreach (var (x, y, x2, y2, w) in twigs)
            {
                paint.StrokeWidth = w * 1.1f;
                canvas.DrawLine(x, y, x2, y2, paint);
            }
        });
        return new(body, foot, shade, shadeFoot);
    }

    private static SKImage Draw(int width, int height, Action<SKCanvas, SKPaint> draw)
    {
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, StrokeCap = SKStrokeCap.Round };
        using SKBitmap picture = Picture.Draw(width, height, canvas => draw(canvas, paint));
        return SKImage.FromBitmap(picture);
    }
}
