using System.Numerics;
using Cinderlot.Engine.Drawing;
using SkiaSharp;

namespace Cinderlot.Engine.Ui;

/// <summary>A drawable that fills a rect of the interface and can take hits, also when it is wholly transparent.</summary>
public abstract class Graphic : Drawable
{
    public bool HitTarget { get; set; }

    /// <summary>The least width and height that take hits, however small the picture is.</summary>
    public float MinHitSize { get; set; }

    public Canvas? Canvas => GetInParents<Canvas>();

    /// <summary>True when the picture may lie far outside the rect.</summary>
    internal virtual bool MayOverflow => false;

    /// <summary>Whether a point in local coordinates hits the object.</summary>
    protected internal virtual bool IsHit(Vector2 point)
    {
        Rect box = RectTransform.Rect;
        return box.Grown(Vector2.Max(Vector2.Zero, new Vector2(MinHitSize) - box.Size) / 2).Contains(point);
    }

    internal override void OnRectChanged() => Repaint();
}

/// <summary>Takes hits and shows nothing.</summary>
public sealed class HitArea : Graphic
{
    public HitArea() => HitTarget = true;

    protected internal override SKRect PaintBounds => default;

    protected internal override void Paint(Painter painter) { }
}
