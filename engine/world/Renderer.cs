using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>A drawable that needs no rectangle. It can be placed in the world or in the UI.</summary>
public abstract class Renderer : Drawable, ISorted
{
    public SortingLayer SortingLayer { get; set => SetAndRedraw(ref field, value); }
    public int SortingOrder { get; set => SetAndRedraw(ref field, value); }

    /// <summary>Whether the renderer is visible only within a sprite mask whose range includes its sorting order.</summary>
    public bool OnlyInsideMask { get; set => SetAndRedraw(ref field, value); }

    /// <summary>The bounds of the drawing in the world.</summary>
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
