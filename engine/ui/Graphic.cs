using System.Numerics;
using Cinderlot.Engine.Drawing;
using SkiaSharp;

namespace Cinderlot.Engine.Ui;

/// <summary>A drawable that fills a rectangle of the UI. It can receive clicks even if it is transparent.</summary>
public abstract class Graphic : Drawable
{
    public bool HitTarget { get; set; }

    /// <summary>The minimum width and height of the area that receives clicks, for small images.</summary>
    public float MinHitSize { get; set; }

    public Canvas? Canvas => GetInParents<Canvas>();

    /// <summary>Whether the content may be far outside the rectangle.</summary>
    internal virtual bool MayOverflow => false;

    /// <summary>Whether a point in local coordinates hits the object.</summary>
    protected internal virtual bool IsHit(Vector2 point)
    {
        Rect box = RectTransform.Rect;
        return box.Grown(Vector2.Max(Vector2.Zero, new Vector2(MinHitSize) - box.Size) / 2).Contains(point);
    }

    internal override void OnRectChanged() => Repaint();
}

/// <summary>An invisible area that receives clicks.</summary>
public sealed class HitArea : Graphic
{
    public HitArea() => HitTarget = true;

    protected internal override SKRect PaintBounds => default;

    protected internal override void Paint(Painter painter) { }
}
