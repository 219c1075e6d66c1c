using SkiaSharp;
using static Cinderlot.Land.Noise;

namespace Cinderlot.Land;

/// <summary>Draws the sand that the wind blows over the map: wide banks, and fine streaks above them. Both images can be tiled.</summary>
internal static class Dust
{
    private const int Width = 1024, Height = 512;

    public static SKBitmap PaintBanks() => Picture.Draw(1280, 972, canvas =>
    {
        Draw(canvas, 1280, 972, 70, 110, 0x4A2412, 1.5f);
        Draw(canvas, 1280, 972, 0, 0, 0xF2C892, 1.9f);
    });

    public static SKBitmap PaintStreaks() => Picture.Draw(1434, 564, canvas => Draw(canvas, 1434, 564, 0, 0, 0xFFE9C8, 1.6f));

    private static void Draw(SKCanvas canvas, int width, int height, float x, float y, uint colour, float strength)
    {
        using SKBitmap sand = PaintSand();
        using var image = SKImage.FromBitmap(sand);
        var size = SKMatrix.CreateScaleTranslation((float)width / Width, (float)height / Height, x, y);
        using var shader = image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, new(SKFilterMode.Linear), size);
        Rgb tint = Colour.Of(colour);
        using var filter = SKColorFilter.CreateColorMatrix(
            [0, 0, 0, 0, tint.Z, 0, 0, 0, 0, tint.Y, 0, 0, 0, 0, tint.X, 0, 0, 0, strength, 0]);
        using var paint = new SKPaint { Shader = shader, ColorFilter = filter };
        canvas.DrawRect(0, 0, width, height, paint);
    }

    private static unsafe SKBitmap PaintSand()
    {
        SKBitmap picture = Picture.Empty(Width, Height);
        uint* pixels = (uint*)picture.GetPixels();
        for (int y = 0; y < Height; y++)
            for (int x = 0; x < Width; x++)
            {
                // The noise repeats across the image. The offset by row prevents the copies of a streak from lining up in a column.
                float along = x * .5f + y;
                float streak = At(Calm, along, y * 3) * .7f + At(Soft, along + 90, y * 6) * .3f;
                float veil = At(Calm, x * .5f, y);
                float alpha = Sat(streak * .9f - .25f) * Sat(.6f + veil) * .55f;
                pixels[y * Width + x] = Colour.Fade(0xECBE8C, (uint)(alpha * 255));
            }
        return picture;
    }
}
