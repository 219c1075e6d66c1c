using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>Pictures painted once at the size at which they are shown; those unused for longest make room.</summary>
internal sealed class RasterCache : IDisposable
{
    private const long BudgetInBytes = 192 << 20;
    private const long LargestInBytes = 32 << 20;

    private readonly Dictionary<Key, LinkedListNode<(Key Key, SKImage Image)>> entries = [];
    private readonly LinkedList<(Key Key, SKImage Image)> byLastUse = new();
    private long bytes;

    /// <summary>
    /// The picture for a box of this size, with its bleed and multiplied by the tint; null when it would be too large to keep.
    /// </summary>
    public SKImage? Get(Sprite sprite, SKSize size, float scale, SKColor tint)
    {
        SKRect box = SKRect.Create(size), outer = sprite.WithBleed(box);
        if (outer.Width * scale * outer.Height * scale * 4 is not <= LargestInBytes) return null;

        var key = new Key(sprite, Pixels(outer.Width * scale), Pixels(outer.Height * scale), sprite.PlainImage is null ? scale : 0, tint);
        if (sprite.PlainImage is { } plain && (plain.Width, plain.Height, tint) == (key.Width, key.Height, SKColors.White)) return plain;

        if (entries.TryGetValue(key, out var entry))
        {
            byLastUse.Remove(entry);
            byLastUse.AddLast(entry);
            return entry.Value.Image;
        }

        bytes += key.Bytes;
        while (bytes > BudgetInBytes && byLastUse.Count > 0) DropOldest();
        return (entries[key] = byLastUse.AddLast((key, Paint(key, box, outer)))).Value.Image;
    }

    public void Dispose()
    {
        while (byLastUse.Count > 0) DropOldest();
    }

    private static int Pixels(float length) => Math.Max(1, (int)MathF.Round(length));

    private static SKImage Paint(Key key, SKRect box, SKRect outer)
    {
        SKAlphaType alpha = key.Sprite.IsOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul;
        using var surface = SKSurface.Create(new SKImageInfo(key.Width, key.Height, SKColorType.Bgra8888, alpha));
        surface.Canvas.Scale(key.Width / outer.Width, key.Height / outer.Height);
        surface.Canvas.Translate(-outer.Left, -outer.Top);
        key.Sprite.Paint(surface.Canvas, box);
        if (key.Tint != SKColors.White) surface.Canvas.DrawColor(key.Tint, SKBlendMode.Modulate);
        return surface.Snapshot();
    }

    private void DropOldest()
    {
        (Key key, SKImage image) = byLastUse.First!.Value;
        byLastUse.RemoveFirst();
        entries.Remove(key);
        bytes -= key.Bytes;
        image.Dispose();
    }

    private readonly record struct Key(Sprite Sprite, int Width, int Height, float Scale, SKColor Tint)
    {
        public long Bytes => 4L * Width * Height;
    }
}
