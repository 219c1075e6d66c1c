using System.Diagnostics;
using System.Numerics;
using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>
/// A bitmap image, which is decoded when it is first needed. With margins, it is a nine-slice: its corners do not stretch.
/// </summary>
/// <param name="measure">Reads the size without decoding the image, which is enough for the layout.</param>
internal sealed class BitmapSprite(string name, Func<SKImage> load, Func<SKSizeI>? measure = null) : Sprite(name)
{
    private readonly Lazy<SKSizeI>? measured = measure is null ? null : new(measure, LazyThreadSafetyMode.PublicationOnly);
    private SKImage? decoded;
    private object? decoding;
    private long readAt;
    private long lastUse;

    /// <summary>The margins of a nine-slice. They are measured from the edge of the bitmap, which includes the bleed.</summary>
    public Padding Margins { get; init; }

    public override Vector2 Size
    {
        get
        {
            SKSizeI size = measured?.Value ?? Pixels.Info.Size;
            return new Vector2(size.Width, size.Height) - new Vector2(Bleed * 2);
        }
    }

    internal override bool Stretches => Margins != default;
    internal override SKImage? PlainImage => Stretches ? null : Pixels;

    /// <summary>
    /// The decoded image. Unlike <see cref="Lazy{T}"/>, this does not keep an error: if a file could not be read, the next access tries
    /// again.
    /// </summary>
    private SKImage Pixels
    {
        get
        {
            SKImage pixels = Read();
            lastUse = Stopwatch.GetTimestamp();
            return pixels;
        }
    }

    /// <param name="file">The path of a bitmap file.</param>
    /// <param name="opaque">Whether the image is opaque although its format supports transparency.</param>
    /// <param name="scale">Reduces the size while decoding, if the format supports this.</param>
    public static SKImage Decode(string file, bool opaque = false, float scale = 1)
    {
        using SKCodec codec = Open(file);
        SKAlphaType alpha = codec.Info.IsOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul;
        SKSizeI size = codec.GetScaledDimensions(scale);
        using var bitmap = new SKBitmap(size.Width, size.Height, SKColorType.Bgra8888, alpha);
        if (codec.GetPixels(bitmap.Info, bitmap.GetPixels()) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
            throw new InvalidDataException($"{file} is damaged");

        if (opaque && !codec.Info.IsOpaque)
            return SKImage.FromPixelCopy(bitmap.Info.WithAlphaType(SKAlphaType.Opaque), bitmap.GetPixels(), bitmap.RowBytes);

        // An immutable bitmap shares its pixels with the image. Otherwise, the pixels would be copied, which would fragment the memory.
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }

    public static SKSizeI Measure(string file)
    {
        using SKCodec codec = Open(file);
        return codec.Info.Size;
    }

    /// <summary>
    /// Creates an image that is decoded again for each size at which it is shown. Its original pixels do not stay in memory.
    /// </summary>
    public static Sprite CreateUncached(string name, string file)
    {
        SKSizeI full = Measure(file);
        return FromPainter(name, new(full.Width, full.Height), (canvas, box) =>
        {
            using SKImage pixels = Decode(file, scale: Math.Min(1, canvas.TotalMatrix.MapRadius(1) * box.Width / full.Width));
            canvas.DrawImage(pixels, box, Painter.Smooth);
        });
    }

    internal override bool IsPrepared => decoded is not null;

    /// <summary>Decodes the image and reads its size. The file is not needed again until the decoded image has been freed.</summary>
    internal override void Prepare()
    {
        _ = Size;
        _ = Read();
    }

    internal override bool Forget(long unusedSince)
    {
        if (decoded is null || Math.Max(readAt, lastUse) >= unusedSince) return false;

        Interlocked.Exchange(ref decoded, null).Dispose();
        return lastUse > readAt;
    }

    internal override void Paint(SKCanvas canvas, SKRect box)
    {
        SKImage source = Pixels;
        SKRect outer = WithBleed(box);
        if (!Stretches)
        {
            canvas.DrawImage(source, outer, Painter.Reduced);
            return;
        }

        float[] fromX = Cuts(0, source.Width, Margins.Left, Margins.Right);
        float[] toX = Cuts(outer.Left, outer.Right, Margins.Left, Margins.Right);
        float[] fromY = Cuts(0, source.Height, Margins.Top, Margins.Bottom);
        float[] toY = Cuts(outer.Top, outer.Bottom, Margins.Top, Margins.Bottom);
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
            {
                var from = new SKRect(fromX[column], fromY[row], fromX[column + 1], fromY[row + 1]);
                canvas.DrawImage(source, from, new SKRect(toX[column], toY[row], toX[column + 1], toY[row + 1]), Painter.Smooth);
            }
        }
    }

    internal override float AlphaAt(Vector2 share)
    {
        using SKPixmap? pixels = Pixels.PeekPixels();
        Vector2 point = Vector2.Clamp(share * Size, Vector2.Zero, Size - Vector2.One) + new Vector2(Bleed);
        return pixels is null ? 1 : pixels.GetPixelColor((int)point.X, (int)point.Y).Alpha / 255f;
    }

    private SKImage Read()
    {
        if (decoded is null) readAt = Stopwatch.GetTimestamp();
        return LazyInitializer.EnsureInitialized(ref decoded, ref decoding, load);
    }

    private static SKCodec Open(string file) => SKCodec.Create(file) ?? throw new InvalidDataException($"{file} is not an image");

    /// <summary>The positions at which a nine-slice is cut. If the box is too small for both margins, they shrink in proportion.</summary>
    private static float[] Cuts(float start, float end, float before, float after)
    {
        float share = before + after > end - start ? (end - start) / (before + after) : 1;
        return [start, start + before * share, end - after * share, end];
    }
}
