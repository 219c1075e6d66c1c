using System.Numerics;
using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>Shows a picture around its object's origin.</summary>
public sealed class SpriteRenderer : Renderer
{
    public Sprite? Sprite { get; set => SetAndRepaint(ref field, value); }

    /// <summary>In local units; zero takes the sprite's own.</summary>
    public Vector2 Size { get; set => SetAndRepaint(ref field, value); }

    /// <summary>The point of the picture that stands on the origin, in shares from its lower left.</summary>
    public Vector2 Origin { get; set => SetAndRepaint(ref field, value); } = new(0.5f);

    protected internal override SKRect PaintBounds =>
        Sprite is null ? default : Matrix3x2.CreateScale(1 / Sprite.PixelsPerUnit).Map(Sprite.WithBleed(PixelBox(Sprite)));

    protected internal override void Paint(Painter painter)
    {
        using (painter.Scaled(1 / Sprite!.PixelsPerUnit)) painter.DrawSprite(Sprite, PixelBox(Sprite), painter.Tint);
    }

    // Margins and bleed are measured in the picture's pixels, so the box is too.
    private SKRect PixelBox(Sprite sprite)
    {
        Vector2 size = Size == Vector2.Zero ? sprite.Size : Size * sprite.PixelsPerUnit;
        return new Rect(-Origin * size, size).ToSkia();
    }
}

/// <summary>The box within which the renderers of a range of sorting orders show, if they ask for a mask.</summary>
public sealed class SpriteMask : Behaviour
{
    /// <summary>Gives the box its size; without one it is one unit square.</summary>
    public Sprite? Sprite { get; set => SetAndRedraw(ref field, value); }

    public int BackOrder { get; set => SetAndRedraw(ref field, value); } = short.MinValue;
    public int FrontOrder { get; set => SetAndRedraw(ref field, value); } = short.MaxValue;

    internal SKRect Box => default(Rect).Grown((Sprite?.BoundsSize ?? Vector2.One) / 2).ToSkia();
}
