using System.Numerics;
using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>Converts a scene's values to Skia's types, whose y axis points down.</summary>
public static class SkiaExtensions
{
    private const int MinBytesPerStrip = 128 << 10;
    private const int MaxStrips = 8;

    public static SKColor ToSkia(this Color color)
    {
        Color32 bytes = color;
        return new(bytes.R, bytes.G, bytes.B, bytes.A);
    }

    /// <summary>Converts a box to painting coordinates, which are the object's own coordinates with y pointing down.</summary>
    public static SKRect ToSkia(this Rect rect) => new(rect.X, -rect.Y - rect.Height, rect.X + rect.Width, -rect.Y);

    public static SKPoint ToSkia(this Vector2 point) => new(point.X, -point.Y);

    internal static SKMatrix ToSkia(this Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);

    /// <summary>Returns the bounds of the transformed box.</summary>
    internal static SKRect Map(this Matrix3x2 matrix, SKRect box)
    {
        Vector2 middle = Vector2.Transform(new(box.MidX, box.MidY), matrix);
        Vector2 across = Vector2.Abs(new Vector2(matrix.M11, matrix.M12) * box.Width);
        Vector2 down = Vector2.Abs(new Vector2(matrix.M21, matrix.M22) * box.Height);
        Vector2 half = (across + down) / 2;
        return new(middle.X - half.X, middle.Y - half.Y, middle.X + half.X, middle.Y + half.Y);
    }

    /// <summary>
    /// Paints a picture into a bitmap. A large bitmap is painted in parallel strips, because it would otherwise delay the frame.
    /// </summary>
    internal static void PaintInto(this SKPicture picture, SKBitmap bitmap)
    {
        int strips = Math.Clamp(bitmap.ByteCount / MinBytesPerStrip, 1, Math.Min(MaxStrips, bitmap.Height));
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
