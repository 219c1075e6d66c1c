using System.Numerics;
using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>
/// Provides a canvas in the coordinates of a drawable, the drawable's colour, and images that are cached in the size in which they appear
/// on the screen.
/// </summary>
public sealed class Painter : IDisposable
{
    internal static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    // Blending two mipmaps would look the same, but take more than thirty times as long per pixel.
    internal static readonly SKSamplingOptions Reduced = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    private readonly SKPaint paint = new();
    private readonly RasterCache rasters = new();
    private DrawItem item;

    internal Painter() { }

    public SKCanvas Canvas { get; private set; } = null!;

    /// <summary>The drawable's colour, multiplied by the alpha of all canvas groups on its object or above it.</summary>
    public Color Tint => item.Tint;

    /// <summary>The number of pixels per unit of the drawable's coordinates.</summary>
    public float PixelScale => MathF.Sqrt(MathF.Abs(item.Matrix.GetDeterminant()));

    /// <summary>
    /// Whether the drawable is neither rotated nor scaled on its canvas. Cached images are then copied pixel by pixel, which is sharp and
    /// fast.
    /// </summary>
    private bool IsAtRest => item.Matrix is { M12: 0, M21: 0 } m && IsRestScale(m.M11) && IsRestScale(m.M22);

    /// <summary>
    /// Whether the drawable fades with its window and is slightly scaled. For these few frames, unfiltered pixels look good enough and are
    /// much faster.
    /// </summary>
    private bool IsZooming => item is { IsGroupFading: true, Matrix: { M12: 0, M21: 0 } } && KeptScale() == item.RestScale;

    /// <summary>
    /// Returns the shared paint for shapes and glyphs in this colour, with the drawable's material. It is valid until the next call of this
    /// method, <see cref="PictureBrush"/> or <see cref="DrawSprite"/>.
    /// </summary>
    public SKPaint Brush(Color color)
    {
        paint.Reset();
        paint.IsAntialias = true;
        paint.Color = Shade(color).ToSkia();
        return paint;
    }

    /// <summary>Returns the shared paint for images, which multiplies them by this colour.</summary>
    public SKPaint PictureBrush(Color tint)
    {
        paint.Reset();
        SKColor color = Shade(tint).ToSkia();
        paint.Color = SKColors.White.WithAlpha(color.Alpha);
        if (color.WithAlpha(255) == SKColors.White) return paint;

        using SKColorFilter? multiply = SKColorFilter.CreateBlendMode(color.WithAlpha(255), SKBlendMode.Modulate);
        using SKColorFilter? both = paint.ColorFilter is { } own ? SKColorFilter.CreateCompose(multiply!, own) : null;
        paint.ColorFilter = both ?? multiply;
        return paint;
    }

    /// <summary>Draws a sprite into a box. Its bleed extends beyond the box.</summary>
    public void DrawSprite(Sprite sprite, SKRect box, Color tint)
    {
        SKRect outer = sprite.WithBleed(box);
        if (outer is not { Width: > 0, Height: > 0 }) return;

        // Tinting while painting takes more than twenty times as long as copying, so the cache contains a tinted image.
        if (IsAtRest && rasters.Get(sprite, box.Size, item.RestScale, tint.WithAlpha(1).ToSkia()) is { } exact)
        {
            Vector2 corner = Vector2.Round(Vector2.Transform(new(outer.Left, outer.Top), item.Matrix));
            Canvas.Save();
            Canvas.ResetMatrix();
            Canvas.DrawImage(exact, corner.X, corner.Y, SKSamplingOptions.Default, PictureBrush(Color.White.WithAlpha(tint.A)));
            Canvas.Restore();
        }
        else if (sprite.PlainImage is { } plain && !IsZooming)
        {
            SKSamplingOptions near = sprite.IsSoft ? SKSamplingOptions.Default : Smooth;
            Canvas.DrawImage(plain, outer, outer.Width * PixelScale < plain.Width / 2f ? Reduced : near, PictureBrush(tint));
        }
        else if (rasters.Get(sprite, box.Size, KeptScale(), SKColors.White) is { } kept)
        {
            Canvas.DrawImage(kept, outer, IsZooming ? SKSamplingOptions.Default : Smooth, PictureBrush(tint));
        }
        else
        {
            Canvas.SaveLayer(PictureBrush(tint));
            sprite.Paint(Canvas, box);
            Canvas.Restore();
        }
    }

    /// <summary>Scales the coordinates for drawing until the result is disposed.</summary>
    public ScaledSpace Scaled(float scale)
    {
        var space = new ScaledSpace(this, item.Matrix);
        Canvas.Save();
        Canvas.Scale(scale);
        item = item with { Matrix = Matrix3x2.CreateScale(scale) * item.Matrix };
        return space;
    }

    /// <summary>
    /// Moves the coordinates so that the point is exactly on a pixel. Glyphs and the images behind them then move together while scrolling.
    /// </summary>
    public void SnapToPixels(SKPoint point)
    {
        if (!IsAtRest) return;
        Vector2 pixel = Vector2.Transform(new(point.X, point.Y), item.Matrix);
        Vector2 nudge = (Vector2.Round(pixel) - pixel) / item.RestScale;
        Canvas.Translate(nudge.X, nudge.Y);
    }

    public void Dispose()
    {
        paint.Dispose();
        rasters.Dispose();
    }

    internal void Forget(long unusedSince) => rasters.Forget(unusedSince);

    internal void Paint(SKCanvas canvas, in DrawItem next)
    {
        Canvas = canvas;
        item = next;
        int depth = canvas.Save();
        canvas.ClipRect(item.Clip.Box);
        if (item.Clip.Radius > 0)
        {
            using var rounded = new SKRoundRect(item.Clip.Rounded, item.Clip.Radius);
            canvas.ClipRoundRect(rounded, antialias: true);
        }

        canvas.SetMatrix(item.Matrix.ToSkia());
        try
        {
            item.Drawable.Paint(this);
        }
        catch (Exception failure)
        {
            item.Drawable.RetryLater(failure);
        }

        canvas.RestoreToCount(depth);
    }

    private Color Shade(Color color) =>
        item.Drawable.Material is { } material
            ? material.Shader.Prepare(paint, color, material, item.Drawable.Stage.Display.Globals)
            : color;

    private bool IsRestScale(float scale) => MathF.Abs(scale - item.RestScale) < item.RestScale * 0.0005f;

    /// <summary>
    /// The scale at which an image is cached. If the image is shown at about the scale of its canvas, as in a window that zooms open, this
    /// is the scale of the canvas. Otherwise, it is the next power of two.
    /// </summary>
    private float KeptScale() =>
        PixelScale > item.RestScale * 0.6f && PixelScale < item.RestScale * 1.3f
            ? item.RestScale
            : MathF.Pow(2, MathF.Ceiling(MathF.Log2(Math.Max(PixelScale, 1e-3f))));

    /// <summary>Restores the painter's former coordinates when it is disposed.</summary>
    public readonly struct ScaledSpace(Painter painter, Matrix3x2 before) : IDisposable
    {
        public void Dispose()
        {
            painter.Canvas.Restore();
            painter.item = painter.item with { Matrix = before };
        }
    }
}
