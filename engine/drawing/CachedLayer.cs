using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>
/// Caches all items that have not changed for a while, either those at the back or those in front, as a single image. Copying this image is
/// much faster than painting the items.
/// </summary>
/// <remarks>For example, a town does not change behind its smoke, nor a battlefield behind the fighters.</remarks>
internal sealed class CachedLayer(SKImageInfo frame) : IDisposable
{
    private const int FramesUntilCached = 30;
    private const int MinItems = 4;

    // The bitmap is reused for all images, because painting into newly allocated memory takes longer.
    private readonly SKBitmap pixels = new(frame);
    private readonly SKRegion filled = new();
    private SKImage? picture;
    private int fewestUnchanged = int.MaxValue;
    private int frames;

    /// <summary>
    /// How many items the image contains. In the back layer, these are the rearmost items of the frame, and in the front layer the
    /// frontmost ones.
    /// </summary>
    public int Count { get; private set; }

    /// <summary>
    /// Checks before each frame is painted whether a new image is worth painting. The parameter is the number of items, counted from the
    /// back or from the front, that are the same as in the last frame.
    /// </summary>
    /// <returns>The number of items that a new image should contain, or 0 if a new image is not worth painting.</returns>
    public int Update(int unchanged)
    {
        if (unchanged < Count) Count = 0;
        fewestUnchanged = Math.Min(fewestUnchanged, unchanged);
        if (++frames < FramesUntilCached) return 0;

        int steady = fewestUnchanged;
        frames = 0;
        fewestUnchanged = int.MaxValue;
        if (steady < Count + MinItems) return 0;

        Count = 0;
        return steady;
    }

    /// <param name="painting">A picture that contains only the given items.</param>
    public void SetImage(SKPicture painting, ReadOnlySpan<DrawItem> items)
    {
        painting.PaintInto(pixels);
        picture?.Dispose();
        picture = SKImage.FromPixels(pixels.PeekPixels());
        Count = items.Length;

        filled.SetRect(frame.IsOpaque ? frame.Rect : SKRectI.Empty);
        foreach (ref readonly DrawItem item in items) filled.Op(SKRectI.Ceiling(item.Bounds, outwards: true), SKRegionOperation.Union);
    }

    public void Paint(SKCanvas canvas)
    {
        if (Count == 0) return;

        canvas.Save();
        canvas.ClipRegion(filled); // In the front layer, areas without items are not copied
        canvas.DrawImage(picture, 0, 0, SKSamplingOptions.Default);
        canvas.Restore();
    }

    public void Dispose()
    {
        picture?.Dispose();
        filled.Dispose();
        pixels.Dispose();
    }
}
