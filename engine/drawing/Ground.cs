using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>
/// One picture of all that has stood still at the back for a while. Copying it takes far less than painting what it shows.
/// </summary>
/// <remarks>A town stands still behind its smoke and its wind, a battlefield behind the fighters.</remarks>
internal sealed class Ground(SKImageInfo frame) : IDisposable
{
    private const int Patience = 30;
    private const int FewestItems = 4;

    // Kept for all pictures to come: fresh memory costs more than the painting.
    private readonly SKBitmap pixels = new(frame.WithAlphaType(SKAlphaType.Opaque));
    private SKImage? picture;
    private int leastStill = int.MaxValue;
    private int frames;

    /// <summary>So many items, from the back, are in the picture.</summary>
    public int Count { get; private set; }

    /// <summary>Hears with each frame how many items at the back are those of the last one.</summary>
    /// <returns>How many a new picture should show; 0 while none is worth painting.</returns>
    public int Watch(int still)
    {
        if (still < Count) Count = 0;
        leastStill = Math.Min(leastStill, still);
        if (++frames < Patience) return 0;

        int steady = leastStill;
        (frames, leastStill) = (0, int.MaxValue);
        if (steady < Count + FewestItems) return 0;

        Count = 0;
        return steady;
    }

    /// <param name="painting">Nothing but so many items.</param>
    public void Keep(SKPicture painting, int count)
    {
        painting.PaintInto(pixels);
        picture?.Dispose();
        picture = SKImage.FromPixels(pixels.PeekPixels());
        Count = count;
    }

    public void Paint(SKCanvas canvas)
    {
        if (Count > 0) canvas.DrawImage(picture, 0, 0, SKSamplingOptions.Default);
        else canvas.Clear(SKColors.Black);
    }

    public void Dispose()
    {
        picture?.Dispose();
        pixels.Dispose();
    }
}
