using System.Runtime.InteropServices;
using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>
/// Keeps the bitmap of the frame up to date. It finds the differences from the last frame, records them once and paints them in bands.
/// While the window is active, it paints several bands in parallel.
/// </summary>
internal sealed class Compositor : IDisposable
{
    private const int BandHeight = 64;

    /// <summary>
    /// An item can hide others only if it covers at least a sixteenth of the frame. Smaller items are ignored, because the search takes
    /// time.
    /// </summary>
    private const float SmallestCoverShare = 16;

    private readonly Band[] bands;
    private readonly List<Band> damaged = [];
    private readonly List<bool> unchanged = [];
    private readonly List<SKRectI> covers = [];
    private readonly HashSet<Sprite> newImages = [];
    private readonly SKPictureRecorder recorder = new();
    private readonly Painter painter = new();
    private readonly CachedLayer backLayer, frontLayer;
    private List<DrawItem> painted = [];
    private List<DrawItem> current = [];
    private long revision = -1;
    private bool isWindowActive;

    public Compositor(int width, int height)
    {
        Frame = new SKBitmap(width, height, SKColorType.Bgra8888, SKAlphaType.Premul);
        backLayer = new CachedLayer(Frame.Info.WithAlphaType(SKAlphaType.Opaque));
        frontLayer = new CachedLayer(Frame.Info);
        bands = [.. Enumerable.Range(0, (height + BandHeight - 1) / BandHeight).Select(index => new Band(Frame, index * BandHeight))];
        DamageAll();
    }

    public SKBitmap Frame { get; }

    public SKRectI Update(DisplayList list, bool isWindowActive)
    {
        if (revision == list.Revision) return SKRectI.Empty;
        revision = list.Revision;
        this.isWindowActive = isWindowActive;

        CollectVisible(list.Items);
        DecodeNewImages();
        int stillInFront = CountUnchangedInFront();
        int still = DamageDifferences();
        (painted, current) = (current, painted);
        UpdateLayers(still, stillInFront);
        return PaintDamage();
    }

    public void Forget(long unusedSince) => painter.Forget(unusedSince);

    public void Dispose()
    {
        foreach (Band band in bands) band.Dispose();
        recorder.Dispose();
        painter.Dispose();
        backLayer.Dispose();
        frontLayer.Dispose();
        Frame.Dispose();
    }

    private void CollectVisible(ReadOnlySpan<DrawItem> items)
    {
        current.Clear();
        foreach (ref readonly DrawItem item in items)
        {
            if (!item.IsVisible) continue;

            // Items behind an opaque one are skipped, for example the smoke of the town behind a full-screen window.
            SKRectI cover = CoverOf(item);
            if (!cover.IsEmpty) current.RemoveAll(hidden => ((SKRect)cover).Contains(hidden.Bounds));
            current.Add(item with { TakesHits = false, Order = 0, Cover = cover });
        }
    }

    /// <summary>Decodes the new images in parallel, because a window may contain several large ones.</summary>
    private void DecodeNewImages()
    {
        newImages.Clear();
        foreach (DrawItem item in current)
        {
            if (item.Drawable.Picture is { IsPrepared: false } picture) newImages.Add(picture);
        }

        if (newImages.Count > 1) Parallel.ForEach(newImages, TryPrepare);
    }

    private static void TryPrepare(Sprite image)
    {
        try
        {
            image.Prepare();
        }
        catch (Exception)
        {
            // The error is logged when the image is painted. This method is called again in every frame until the image can be decoded.
        }
    }

    private SKRectI CoverOf(in DrawItem item)
    {
        if (item is not { Tint.A: >= 1, Clip.Radius: 0, Matrix: { M12: 0, M21: 0 } }) return default;

        SKRect solid = SKRect.Intersect(item.Matrix.Map(item.Drawable.SolidBox), item.Clip.Box);
        if (solid.Width * solid.Height < Frame.Width * Frame.Height / SmallestCoverShare) return default;

        // The opaque area of the item is rounded to whole pixels. A pixel counts as covered even if up to 5 % of its width or height is
        // uncovered, because the difference is too small to be visible.
        const float Tolerance = 0.05f;
        return new SKRectI(
            (int)MathF.Ceiling(solid.Left - Tolerance), (int)MathF.Ceiling(solid.Top - Tolerance),
            (int)MathF.Floor(solid.Right + Tolerance), (int)MathF.Floor(solid.Bottom + Tolerance));
    }

    /// <returns>The number of items at the back that are the same as in the last frame.</returns>
    private int DamageDifferences()
    {
        unchanged.Clear();
        for (int i = 0; i < painted.Count; i++) unchanged.Add(false);

        int frontmost = -1, still = 0;
        for (int i = 0; i < current.Count; i++)
        {
            DrawItem item = current[i];
            int before = item.Drawable.PaintedIndex;
            item.Drawable.PaintedIndex = i;

            // An item counts as unchanged only if the order of the unchanged items has also stayed the same. Otherwise, it must be painted
            // again.
            if (before > frontmost && before < painted.Count && painted[before] == item) (unchanged[before], frontmost) = (true, before);
            else Damage(item.Bounds);
            if (still == i && frontmost == i) still++;
        }

        for (int i = 0; i < painted.Count; i++)
        {
            if (!unchanged[i]) Damage(painted[i].Bounds);
        }

        return still;
    }

    /// <returns>
    /// The number of items in front that are the same as in the last frame and can be painted separately from those behind them.
    /// </returns>
    private int CountUnchangedInFront()
    {
        int most = Math.Min(current.Count, painted.Count);
        int still = 0;
        while (still < most && current[^(still + 1)] is var item && item == painted[^(still + 1)] && !MixesWithBack(item)) still++;
        return still;
    }

    private static bool MixesWithBack(in DrawItem item) => item.Drawable.Material is { Shader.MixesWithBack: true };

    private void UpdateLayers(int atBack, int inFront)
    {
        int count = painted.Count;
        if (backLayer.Update(atBack) is > 0 and int behind) PaintLayer(backLayer, 0, behind);

        // The back layer and the front layer must not contain the same items. While the window is active, the front layer is not used,
        // because few items in front stay unchanged for long enough.
        int free = isWindowActive ? 0 : Math.Min(inFront, count - backLayer.Count);
        if (frontLayer.Update(free) is > 0 and int before) PaintLayer(frontLayer, count - before, count);
    }

    private void PaintLayer(CachedLayer layer, int from, int to)
    {
        SKCanvas canvas = BeginRecording();
        if (layer == backLayer) canvas.Clear(SKColors.Black);
        FindCovers(to);
        PaintItems(canvas, from, to, onlyDamaged: false);
        using SKPicture picture = recorder.EndRecording();
        layer.SetImage(picture, CollectionsMarshal.AsSpan(painted)[from..to]);
    }

    private void DamageAll() => Damage(new SKRect(0, 0, Frame.Width, Frame.Height));

    private void Damage(SKRect box)
    {
        SKRectI pixels = SKRectI.Ceiling(box, outwards: true);
        foreach (Band band in BandsOf(box)) band.AddDamage(pixels);
    }

    private ReadOnlySpan<Band> BandsOf(SKRect box) =>
        bands.AsSpan()[((int)box.Top / BandHeight)..Math.Min(bands.Length, (int)box.Bottom / BandHeight + 1)];

    private bool IsDamaged(SKRect box)
    {
        foreach (Band band in BandsOf(box))
        {
            if (!band.Damage.IsEmpty && box.IntersectsWith(band.Damage)) return true;
        }

        return false;
    }

    /// <returns>The rectangle around all changed pixels.</returns>
    private SKRectI PaintDamage()
    {
        SKRectI changed = SKRectI.Empty;
        damaged.Clear();
        foreach (Band band in bands)
        {
            if (band.Damage.IsEmpty) continue;
            damaged.Add(band);
            changed = changed.IsEmpty ? band.Damage : SKRectI.Union(changed, band.Damage);
        }

        if (damaged.Count > 0) PaintDamagedBands();
        return changed;
    }

    private void PaintDamagedBands()
    {
        SKCanvas canvas = BeginRecording();
        if (backLayer.Count == 0) canvas.Clear(SKColors.Black);
        backLayer.Paint(canvas);
        FindCovers(painted.Count);
        PaintItems(canvas, backLayer.Count, painted.Count - frontLayer.Count, onlyDamaged: true);
        frontLayer.Paint(canvas);
        using SKPicture picture = recorder.EndRecording();

        if (!isWindowActive || damaged.Count <= 2) damaged.ForEach(band => band.Paint(picture));
        else Parallel.For(0, damaged.Count, index => damaged[index].Paint(picture));
    }

    private SKCanvas BeginRecording() => recorder.BeginRecording(new SKRect(0, 0, Frame.Width, Frame.Height), useRTree: true);

    private void PaintItems(SKCanvas canvas, int from, int to, bool onlyDamaged)
    {
        for (int i = from; i < to; i++)
        {
            if (!onlyDamaged || IsDamaged(painted[i].Bounds)) Paint(canvas, painted[i], covers[i]);
        }
    }

    /// <summary>Finds for each item the largest opaque area in front of it.</summary>
    private void FindCovers(int count)
    {
        covers.Clear();
        SKRectI largest = default;
        for (int i = count - 1; i >= 0; i--)
        {
            covers.Add(largest);
            SKRectI own = painted[i].Cover;
            if ((long)own.Width * own.Height > (long)largest.Width * largest.Height) largest = own;
        }

        covers.Reverse();
    }

    private void Paint(SKCanvas canvas, in DrawItem item, SKRectI cover)
    {
        if (cover.IsEmpty || !item.Bounds.IntersectsWith(cover))
        {
            painter.Paint(canvas, item);
            return;
        }

        canvas.Save();
        canvas.ClipRect(cover, SKClipOperation.Difference);
        painter.Paint(canvas, item);
        canvas.Restore();
    }

    /// <summary>A horizontal band of the frame, which is painted by one processor core.</summary>
    private sealed class Band : IDisposable
    {
        private readonly SKRectI area;
        private readonly SKSurface surface;

        public Band(SKBitmap frame, int top)
        {
            area = new SKRectI(0, top, frame.Width, Math.Min(frame.Height, top + BandHeight));

            // The surface covers the whole frame, because Skia counts the pixels of a region from the surface's corner, even if the canvas
            // is moved.
            surface = SKSurface.Create(frame.Info, frame.GetPixels(), frame.RowBytes);
        }

        public SKRectI Damage { get; private set; }

        public void AddDamage(SKRectI pixels)
        {
            SKRectI own = SKRectI.Intersect(pixels, area);
            if (own is { Width: > 0, Height: > 0 }) Damage = Damage.IsEmpty ? own : SKRectI.Union(Damage, own);
        }

        public void Paint(SKPicture picture)
        {
            SKCanvas canvas = surface.Canvas;
            canvas.Save();
            canvas.ClipRect(Damage);
            canvas.DrawPicture(picture);
            canvas.Restore();
            Damage = SKRectI.Empty;
        }

        public void Dispose() => surface.Dispose();
    }
}
