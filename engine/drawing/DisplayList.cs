using System.Numerics;
using System.Runtime.InteropServices;
using Cinderlot.Engine.Ui;
using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>The visible area of a drawable in pixels: a box and, with a radius, also a rounded box.</summary>
internal readonly record struct Clip(SKRect Box, SKRect Rounded = default, float Radius = 0);

/// <summary>A drawable with its position and appearance on the screen. Two equal items produce the same pixels.</summary>
/// <param name="Matrix">Converts painting coordinates to pixels.</param>
/// <param name="RestScale">
/// The scale of the canvas: the number of pixels per unit, or 0 for objects in the world.
/// </param>
internal readonly record struct DrawItem(
    Drawable Drawable, Matrix3x2 Matrix, float RestScale, Color Tint, Clip Clip, SKRect Bounds, int Stamp)
{
    /// <summary>The rectangle in which this item hides everything behind it. Empty if the area is too small to be useful.</summary>
    public SKRectI Cover { get; init; }

    public bool IsGroupFading { get; init; }
    public bool TakesHits { get; init; }
    public int Order { get; init; }
    public bool IsVisible => Tint.A >= 0.002f && Bounds is { Width: > 0, Height: > 0 };
}

/// <summary>
/// The drawables of a stage that may be visible, from back to front. The compositor paints them, and the input system finds the one under
/// the pointer.
/// </summary>
internal sealed class DisplayList(Stage stage)
{
    private readonly List<DrawItem> items = [];
    private readonly List<long> keys = [];
    private readonly List<(SpriteMask Mask, SKRect Box)> masks = [];

    /// <summary>The revision of the stage to which the items belong.</summary>
    public long Revision { get; private set; } = -1;

    public ReadOnlySpan<DrawItem> Items => CollectionsMarshal.AsSpan(items);

    public void Refresh()
    {
        stage.Layout.Flush();
        if (Revision == stage.Revision) return;

        items.Clear();
        keys.Clear();
        masks.Clear();
        Display display = stage.Display;
        var top = new DrawContext(display.MainCamera.WorldToPixels, new Clip(new SKRect(0, 0, display.Width, display.Height)));
        Collect(stage.FirstScene, top);
        for (int i = 0; i < stage.Scenes.Loaded.Count; i++) Collect(stage.Scenes.Loaded[i], top);

        ApplySpriteMasks();
        CollectionsMarshal.AsSpan(keys).Sort(CollectionsMarshal.AsSpan(items));
        Revision = stage.Revision;
    }

    private void Collect(Scene scene, in DrawContext top)
    {
        foreach (Transform root in scene.RootTransforms) Collect(root, top);
    }

    private void Collect(Transform transform, DrawContext context)
    {
        if (transform.Owner is not { Active: true, IsDestroyPending: false }) return;
        ReadOnlySpan<Component> components = transform.Owner.ComponentSpan;
        foreach (Component component in components)
        {
            if (component is Canvas { Enabled: false }) return;
            if (component is Enclosure { Enabled: true } whole && !whole.IsInSight(context.Clip, context.MatrixOf(transform))) return;
            if (component is Canvas canvas) context = Enter(canvas, context);
            if (component is CanvasGroup { Enabled: true } group)
            {
                context.Alpha *= Math.Clamp(group.Alpha, 0, 1);
                context.TakesHits &= group.BlocksHits;
            }
        }

        foreach (Component component in components)
        {
            if (component is Drawable { Enabled: true } drawable) TryAdd(drawable, context);
            if (component is SpriteMask { Enabled: true } mask) masks.Add((mask, context.MatrixOf(transform).Map(mask.Box)));
        }

        // A mask clips the children, but not the frame or shadow of its own object.
        if (transform.Owner.Get<RectMask>() is { Enabled: true } viewport)
            context.Clip = viewport.Cut(context.Clip, context.MatrixOf(transform));
        foreach (Transform child in transform.ChildSpan) Collect(child, context);
    }

    private DrawContext Enter(Canvas canvas, DrawContext context)
    {
        if (canvas.IsRoot)
        {
            canvas.FitToScreen();
            context.WorldToPixels = canvas.Camera.WorldToPixels;
            context.RestScale = canvas.InWorld ? 0 : canvas.ScaleFactor;
        }

        if (canvas.EscapesMasks) context.Clip = new Clip(new SKRect(0, 0, stage.Display.Width, stage.Display.Height));
        return context.SortedBy(canvas);
    }

    private void TryAdd(Drawable drawable, in DrawContext context)
    {
        try
        {
            Add(drawable, context);
        }
        catch (Exception failure)
        {
            // The size of an image may be unknown, because its file cannot be read at the moment.
            drawable.RetryLater(failure);
        }
    }

    private void Add(Drawable drawable, DrawContext context)
    {
        if (drawable is ISorted sorted) context = context.SortedBy(sorted);
        Matrix3x2 matrix = context.MatrixOf(drawable.Transform);

        // Drawables far outside their viewport are skipped without reading their bounds, because a text would first have to calculate its
        // layout.
        if (drawable is Graphic { MayOverflow: false } && !IsNear(matrix.Map(drawable.RectTransform.Rect.ToSkia()), context.Clip.Box))
            return;

        SKRect content = drawable.PaintBounds;
        SKRect bounds = content.IsEmpty ? default : SKRect.Intersect(SKRect.Inflate(matrix.Map(content), 2, 2), context.Clip.Box);
        Color tint = drawable.Color.WithAlpha(Math.Min(drawable.Color.A, 1) * context.Alpha);
        long order = Math.Clamp(context.Order, short.MinValue, short.MaxValue) - short.MinValue;
        keys.Add(((long)context.Layer << 48) | (order << 32) | (uint)items.Count);
        items.Add(new(drawable, matrix, context.RestScale, tint, context.Clip, bounds, drawable.Stamp)
        {
            IsGroupFading = context.Alpha < 1,
            TakesHits = context.TakesHits,
            Order = context.Order,
        });
    }

    private bool IsNear(SKRect box, SKRect clip)
    {
        float reach = stage.Display.Height / 8f;
        return SKRect.Inflate(box, reach, reach).IntersectsWithInclusive(clip);
    }

    private void ApplySpriteMasks()
    {
        foreach (ref DrawItem item in CollectionsMarshal.AsSpan(items))
        {
            if (item.Drawable is not Renderer { OnlyInsideMask: true }) continue;

            SKRect inside = default;
            foreach ((SpriteMask mask, SKRect box) in masks)
            {
                if (item.Order >= mask.BackOrder && item.Order <= mask.FrontOrder) inside = SKRect.Intersect(box, item.Clip.Box);
            }

            item = item with { Clip = item.Clip with { Box = inside }, Bounds = SKRect.Intersect(item.Bounds, inside) };
        }
    }

    /// <summary>The values that an object inherits from its parents.</summary>
    private record struct DrawContext(Matrix3x2 WorldToPixels, Clip Clip)
    {
        public float Alpha { get; set; } = 1;
        public bool TakesHits { get; set; } = true;
        public float RestScale { get; set; }
        public SortingLayer Layer { get; set; } = SortingLayer.Default;
        public int Order { get; set; }

        public readonly DrawContext SortedBy(ISorted sorted) =>
            sorted.SortingLayer != SortingLayer.Inherited ? this with { Layer = sorted.SortingLayer, Order = sorted.SortingOrder }
            : sorted.SortingOrder != 0 ? this with { Order = sorted.SortingOrder }
            : this;

        public readonly Matrix3x2 MatrixOf(Transform transform)
        {
            Matrix4x4 m = transform.LocalToWorld;
            return new Matrix3x2(m.M11, m.M12, -m.M21, -m.M22, m.M41, m.M42) * WorldToPixels;
        }
    }
}
