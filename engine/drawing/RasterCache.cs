using System.Diagnostics;
using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>
/// Caches images in the size in which they are shown. When the cache is full, it removes the ones that have not been used for the longest
/// time.
/// </summary>
internal sealed class RasterCache : IDisposable
{
    private const long BudgetInBytes = 96 << 20;
    private const long LargestInBytes = 32 << 20;

    private readonly Dictionary<Key, LinkedListNode<Entry>> entries = [];
    private readonly LinkedList<Entry> byLastUse = new();
    private long bytes;

    /// <summary>
    /// Returns the image for a box of this size, including its bleed and multiplied by the tint. Returns null if it would be too large for
    /// the cache.
    /// </summary>
    public SKImage? Get(Sprite sprite, SKSize size, float scale, SKColor tint)
    {
        SKRect box = SKRect.Create(size);
        SKRect outer = sprite.WithBleed(box);
        if (outer.Width * scale * outer.Height * scale * 4 is not <= LargestInBytes) return null;

        var key = new Key(sprite, Pixels(outer.Width * scale), Pixels(outer.Height * scale), sprite.PlainImage is null ? scale : 0, tint);
        if (sprite.PlainImage is { } plain && (plain.Width, plain.Height, tint) == (key.Width, key.Height, SKColors.White)) return plain;

        if (entries.TryGetValue(key, out var entry))
        {
            byLastUse.Remove(entry);
            byLastUse.AddLast(entry);
            entry.Value.LastUse = Stopwatch.GetTimestamp();
            return entry.Value.Image;
        }

        while (bytes + key.Bytes > BudgetInBytes && byLastUse.Count > 0) DropOldest();

        // The image is counted only after it has been painted, because painting a damaged image throws an exception. Otherwise, every
        // failed attempt would reduce the free space of the cache.
        SKImage image = Paint(key, box, outer);
        bytes += key.Bytes;
        entries[key] = byLastUse.AddLast(new Entry(key, image));
        return image;
    }

    public void Forget(long unusedSince)
    {
        while (byLastUse.First?.Value.LastUse < unusedSince) DropOldest();
    }

    public void Dispose()
    {
        while (byLastUse.Count > 0) DropOldest();
    }

    private static int Pixels(float length) => Math.Max(1, (int)MathF.Round(length));

    private static SKImage Paint(Key key, SKRect box, SKRect outer)
    {
        using var recorder = new SKPictureRecorder();
        SKCanvas canvas = recorder.BeginRecording(SKRect.Create(key.Width, key.Height));
        canvas.Scale(key.Width / outer.Width, key.Height / outer.Height);
        canvas.Translate(-outer.Left, -outer.Top);
        key.Sprite.Paint(canvas, box);
        if (key.Tint != SKColors.White) canvas.DrawColor(key.Tint, SKBlendMode.Modulate);
        using SKPicture picture = recorder.EndRecording();

        using var bitmap =
            new SKBitmap(key.Width, key.Height, SKColorType.Bgra8888, key.Sprite.IsOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul);
        picture.PaintInto(bitmap);
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }

    private void DropOldest()
    {
        Entry oldest = byLastUse.First!.Value;
        byLastUse.RemoveFirst();
        entries.Remove(oldest.Key);
        bytes -= oldest.Key.Bytes;
        oldest.Image.Dispose();
    }

    private sealed class Entry(Key key, SKImage image)
    {
        public Key Key => key;
        public SKImage Image => image;
        public long LastUse { get; set; } = Stopwatch.GetTimestamp();
    }

    private readonly record struct Key(Sprite Sprite, int Width, int Height, float Scale, SKColor Tint)
    {
        public long Bytes => 4L * Width * Height;
    }
}
