using System.Numerics;
using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>An image that can be painted into a box of any size. It never changes, so several stages can share it.</summary>
public abstract class Sprite(string name)
{
    public string Name { get; } = name;

    /// <summary>The original size of the image, without its bleed.</summary>
    public abstract Vector2 Size { get; }

    /// <summary>How far shadows and glows extend beyond the box.</summary>
    public float Bleed { get; init; }

    public float PixelsPerUnit { get; init; } = 100;
    public bool IsOpaque { get; init; }

    /// <summary>
    /// Whether the image has no sharp edges, like dust. Such an image needs no smoothing, so it is painted four times as fast.
    /// </summary>
    public bool IsSoft { get; init; }

    /// <summary>
    /// The width of the border that is not completely opaque because of shadows or round corners. The area within it is opaque. Null if the
    /// catalogue does not define this width.
    /// </summary>
    public float? SolidFrom { get; init; }

    /// <summary>The size in world units.</summary>
    public Vector2 BoundsSize => Size / PixelsPerUnit;

    /// <summary>Whether corners and bleed keep their size when the box grows. Otherwise, they grow with it.</summary>
    internal virtual bool Stretches => false;

    /// <summary>The sprite's decoded bitmap, or null if the sprite is a nine-slice or does not keep a bitmap.</summary>
    internal virtual SKImage? PlainImage => null;

    public static Sprite FromImage(string name, SKImage image, float pixelsPerUnit = 100) =>
        new BitmapSprite(name, () => image) { PixelsPerUnit = pixelsPerUnit };

    /// <summary>Creates an image that code paints into a box. The result is cached for each size at which it is shown.</summary>
    /// <param name="isOpaque">Whether the image is completely opaque. Opaque images are painted faster.</param>
    public static Sprite FromPainter(string name, Vector2 size, Action<SKCanvas, SKRect> paint, bool isOpaque = false) =>
        new PaintedSprite(name, size, paint) { IsOpaque = isOpaque };

    /// <summary>Returns the same icon in another colour, or null if the sprite does not support this.</summary>
    public virtual Sprite? Recoloured(Color color) => null;

    public override string ToString() => Name;

    /// <summary>Paints the image into the box. Its bleed extends beyond the box.</summary>
    internal abstract void Paint(SKCanvas canvas, SKRect box);

    internal virtual bool IsPrepared => true;

    /// <summary>Loads the image in advance, so that the first frame that shows it is not delayed. Can be called on any thread.</summary>
    internal virtual void Prepare()
    {
    }

    /// <summary>Frees data that can be loaded again, if it has been neither loaded nor painted since the timestamp.</summary>
    /// <returns>Whether the image was freed and had been painted since it was loaded.</returns>
    internal virtual bool Forget(long unusedSince) => false;

    /// <summary>
    /// Returns the alpha value at a point, or 1 if the sprite has no bitmap. The coordinates are fractions of the box's width and height,
    /// from the upper left corner.
    /// </summary>
    internal virtual float AlphaAt(Vector2 share) => 1;

    /// <summary>
    /// Returns the image as a bitmap. If the sprite has a <see cref="PlainImage"/>, returns this bitmap, which may be freed between two
    /// frames. Otherwise, paints the image so that its longer side has the given length, and caches the result in
    /// <paramref name="cached"/>.
    /// </summary>
    internal SKImage ToTexture(int side, ref SKImage? cached) => PlainImage ?? (cached ??= PaintTexture(side));

    internal SKRect WithBleed(SKRect box) =>
        Bleed == 0 || Stretches
            ? SKRect.Inflate(box, Bleed, Bleed)
            : SKRect.Inflate(box, Bleed * box.Width / Size.X, Bleed * box.Height / Size.Y);

    private SKImage PaintTexture(int side)
    {
        SKRect box = SKRect.Create(side, side).AspectFit(new(Size.X, Size.Y));
        SKRect outer = WithBleed(box);
        using var surface =
            SKSurface.Create(new SKImageInfo((int)outer.Width, (int)outer.Height, SKColorType.Bgra8888, SKAlphaType.Premul));
        surface.Canvas.Translate(-outer.Left, -outer.Top);
        Paint(surface.Canvas, box);
        return surface.Snapshot();
    }
}

/// <summary>An image that is painted by a function.</summary>
internal sealed class PaintedSprite(string name, Vector2 size, Action<SKCanvas, SKRect> paint, bool stretches = false) : Sprite(name)
{
    public override Vector2 Size => size;

    /// <summary>The shapes of the figure that the function paints, which are loaded on first use. Null for all other images.</summary>
    public Lazy<SKPicture?[]>? Shapes { get; init; }

    internal override bool Stretches => stretches;

    internal override bool IsPrepared => Shapes is not { IsValueCreated: false };

    internal override void Prepare() => _ = Shapes?.Value;

    internal override void Paint(SKCanvas canvas, SKRect box) => paint(canvas, box);
}
