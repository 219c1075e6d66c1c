using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>A drawable that needs no rect: it stands in the world or under a piece of the interface, and sorts among both.</summary>
public abstract class Renderer : Drawable, ISorted
{
    public SortingLayer SortingLayer { get; set => SetAndRedraw(ref field, value); }
    public int SortingOrder { get; set => SetAndRedraw(ref field, value); }

    /// <summary>Shows only within a sprite mask whose range holds this renderer's order.</summary>
    public bool OnlyInsideMask { get; set => SetAndRedraw(ref field, value); }

    /// <summary>The upright box in the world around what is drawn.</summary>
    public Rect Bounds
    {
        get
        {
            SKRect box = PaintBounds;
            return Diagonal(box.Top, box.Bottom).Union(Diagonal(box.Bottom, box.Top));

            Rect Diagonal(float leftY, float rightY) =>
                Rect.FromCorners(
                    Transform.PointToWorld(new(box.Left, -leftY, 0)).XY(), Transform.PointToWorld(new(box.Right, -rightY, 0)).XY());
        }
    }
}
