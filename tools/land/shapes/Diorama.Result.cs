using SkiaSharp;

namespace Cinderlot.Land;

internal sealed partial class Diorama
{
    /// <summary>A rendered model. A scene draws all shadows first, and then each body with its glow, from back to front.</summary>
    /// <param name="X">The horizontal position of the model's origin in the images.</param>
    public sealed record Result(SKBitmap Body, SKBitmap Shadow, SKBitmap Glow, float X, float Y)
    {
        private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

        public void DrawShadow(SKCanvas canvas, float x, float y)
        {
            using var blur = SKImageFilter.CreateBlur(1.2f, 1.2f);
            using var paint = new SKPaint { ImageFilter = blur };
            Draw(canvas, Shadow, x, y, paint);
        }

        public void DrawBody(SKCanvas canvas, float x, float y) => Draw(canvas, Body, MathF.Round(x), MathF.Round(y), null);

        public void DrawGlow(SKCanvas canvas, float x, float y)
        {
            using var warm = SKColorFilter.CreateBlendMode(new SKColor(255, 140, 56), SKBlendMode.Modulate);
            foreach (var (reach, alpha) in new[] { (3f, 70), (16f, 170) })
            {
                using var blur = SKImageFilter.CreateBlur(reach, reach);
                using var paint = new SKPaint
                {
                    ImageFilter = blur,
                    ColorFilter = warm,
                    BlendMode = SKBlendMode.Screen,
                    Color = SKColors.White.WithAlpha((byte)alpha),
                };
                Draw(canvas, Glow, x, y, paint);
            }
        }

        private static void Draw(SKCanvas canvas, SKBitmap picture, float x, float y, SKPaint? paint)
        {
            using var image = SKImage.FromBitmap(picture);
            canvas.DrawImage(image, x, y, Smooth, paint);
        }
    }
}
