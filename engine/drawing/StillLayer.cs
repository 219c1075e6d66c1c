using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>
/// Caches one picture of all that has stood still for a while at the back, or in front. Copying it takes far less than painting that.
/// </summary>
/// <remarks>A town stands still behind its smoke and its wind, a battlefield behind the fighters; a map's panels before its dust.</remarks>
internal sealed class StillLayer(SKImageInfo frame) : IDisposable
{
    private const int Patience = 30;
    private const int FewestItems = 4;

    // Kept for all pictures to come: fresh memory costs more than the painting.
    private readonly SKBitmap pixels = new(frame);
    private readonly SKRegion filled = new();
    private SKImage? picture;
    private int leastStill = int.MaxValue;
    private int frames;

    /// <summary>So many items, from its end of the list, are in the picture.</summary>
    public int Count { get; private set; }

    /// <summary>Hears with each frame how many items at its end are those of the last one.</summary>
    /// <returns>How many a new picture should show; 0 while none is worth painting.</returns>
    public int Watch(int still)
    {
        if (still < Count) Count = 0;
        leastStill = Math.Min(leastStill, still);
        if (++frames < Patience) return 0;

        int steady = leastStill;
        frames = 0;
        leastStill = int.MaxValue;
        if (steady < Count + FewestItems) return 0;

        Count = 0;
        return steady;
    }

    /// <param name="painting">Nothing but these items.</param>
    public void Keep(SKPicture painting, ReadOnlySpan<DrawItem> items)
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
        canvas.ClipRegion(filled); // between the panels there is nothing to copy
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
