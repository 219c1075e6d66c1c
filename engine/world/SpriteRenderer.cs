using System.Numerics;
using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>Shows an image at the origin of its object.</summary>
public sealed class SpriteRenderer : Renderer
{
    public Sprite? Sprite { get; set => SetAndRepaint(ref field, value); }

    /// <summary>The size in local units. If zero, the sprite's own size is used.</summary>
    public Vector2 Size { get; set => SetAndRepaint(ref field, value); }

    /// <summary>
    /// The point of the image that is drawn at the object's origin, as fractions of the image's width and height. (0, 0) is the lower left
    /// corner.
    /// </summary>
    public Vector2 Origin { get; set => SetAndRepaint(ref field, value); } = new(0.5f);

    protected internal override SKRect PaintBounds =>
        Sprite is null ? default : Matrix3x2.CreateScale(1 / Sprite.PixelsPerUnit).Map(Sprite.WithBleed(PixelBox(Sprite)));

    protected internal override void Paint(Painter painter)
    {
        using (painter.Scaled(1 / Sprite!.PixelsPerUnit)) painter.DrawSprite(Sprite, PixelBox(Sprite), painter.Tint);
    }

    // Returns the box of the image in pixels of the image, because its margins and bleed also use this unit.
    private SKRect PixelBox(Sprite sprite)
    {
        Vector2 size = Size == Vector2.Zero ? sprite.Size : Size * sprite.PixelsPerUnit;
        return new Rect(-Origin * size, size).ToSkia();
    }
}

/// <summary>The area in which renderers with <see cref="Renderer.OnlyInsideMask"/> are visible, for a range of sorting orders.</summary>
public sealed class SpriteMask : Behaviour
{
    /// <summary>Defines the size of the area. Without a sprite, it is one unit wide and high.</summary>
    public Sprite? Sprite { get; set => SetAndRedraw(ref field, value); }

    public int BackOrder { get; set => SetAndRedraw(ref field, value); } = short.MinValue;
    public int FrontOrder { get; set => SetAndRedraw(ref field, value); } = short.MaxValue;

    internal SKRect Box => default(Rect).Grown((Sprite?.BoundsSize ?? Vector2.One) / 2).ToSkia();
}
