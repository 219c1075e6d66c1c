using System.Numerics;
using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>Carries a scene's values over to Skia, whose y grows downwards.</summary>
public static class SkiaExtensions
{
    private const int BytesWorthACore = 128 << 10;
    private const int MostStrips = 8;

    public static SKColor ToSkia(this Color color)
    {
        Color32 bytes = color;
        return new(bytes.R, bytes.G, bytes.B, bytes.A);
    }

    /// <summary>The box in painting space: the object's own space, mirrored at its origin.</summary>
    public static SKRect ToSkia(this Rect rect) => new(rect.X, -rect.Y - rect.Height, rect.X + rect.Width, -rect.Y);

    public static SKPoint ToSkia(this Vector2 point) => new(point.X, -point.Y);

    internal static SKMatrix ToSkia(this Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);

    /// <summary>The upright box around the transformed one.</summary>
    internal static SKRect Map(this Matrix3x2 matrix, SKRect box)
    {
        Vector2 middle = Vector2.Transform(new(box.MidX, box.MidY), matrix);
        Vector2 across = Vector2.Abs(new Vector2(matrix.M11, matrix.M12) * box.Width);
        Vector2 down = Vector2.Abs(new Vector2(matrix.M21, matrix.M22) * box.Height);
        Vector2 half = (across + down) / 2;
        return new(middle.X - half.X, middle.Y - half.Y, middle.X + half.X, middle.Y + half.Y);
    }

    /// <summary>Fills a bitmap. A large one is painted in strips side by side, or the frame that needs it would stall.</summary>
    internal static void PaintInto(this SKPicture picture, SKBitmap bitmap)
    {
        int strips = Math.Clamp(bitmap.ByteCount / BytesWorthACore, 1, Math.Min(MostStrips, bitmap.Height));
        Parallel.For(0, strips, strip =>
        {
            int top = bitmap.Height * strip / strips;
            int bottom = bitmap.Height * (strip + 1) / strips;
            using var surface =
                SKSurface.Create(bitmap.Info.WithSize(bitmap.Width, bottom - top), bitmap.GetAddress(0, top), bitmap.RowBytes);
            surface.Canvas.Clear();
            surface.Canvas.DrawPicture(picture, 0, -top);
        });
    }
}
