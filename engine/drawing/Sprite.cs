using System.Numerics;
using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>A picture that can fill a box of any size. It never changes, so all stages share it.</summary>
public abstract class Sprite(string name)
{
    public string Name { get; } = name;

    /// <summary>The size that the picture was made for, without its bleed.</summary>
    public abstract Vector2 Size { get; }

    /// <summary>How far shadow and glow reach beyond the box.</summary>
    public float Bleed { get; init; }

    public float PixelsPerUnit { get; init; } = 100;
    public bool IsOpaque { get; init; }

    /// <summary>Without edges, as dust is: between its pixels nothing need be smoothed, which is four times as fast.</summary>
    public bool IsSoft { get; init; }

    /// <summary>How far within its box a picture with a shadow or round corners lets nothing through; null if it never does.</summary>
    public float? SolidFrom { get; init; }

    /// <summary>The size in the world.</summary>
    public Vector2 BoundsSize => Size / PixelsPerUnit;

    /// <summary>True when corners and bleed keep their size in every box instead of growing with it.</summary>
    internal virtual bool Stretches => false;

    /// <summary>The bitmap, when the sprite is nothing but that.</summary>
    internal virtual SKImage? PlainImage => null;

    public static Sprite FromImage(string name, SKImage image, float pixelsPerUnit = 100) =>
        new BitmapSprite(name, () => image) { PixelsPerUnit = pixelsPerUnit };

    /// <summary>A picture that code paints into a box; the result is kept for each size at which it is shown.</summary>
    /// <param name="isOpaque">Promises that nothing shows through, which is faster.</param>
    public static Sprite FromPainter(string name, Vector2 size, Action<SKCanvas, SKRect> paint, bool isOpaque = false) =>
        new PaintedSprite(name, size, paint) { IsOpaque = isOpaque };

    /// <summary>The same sign in another colour, for those that can take one; null for all others.</summary>
    public virtual Sprite? Recoloured(Color color) => null;

    public override string ToString() => Name;

    /// <summary>Paints the picture so that it fills the box, its bleed beyond.</summary>
    internal abstract void Paint(SKCanvas canvas, SKRect box);

    internal virtual bool IsPrepared => true;

    /// <summary>Does on any thread the reading that would otherwise hold up its first frame.</summary>
    internal virtual void Prepare()
    {
    }

    /// <summary>Gives up what it has read and can read again, if nobody has painted it since that timestamp.</summary>
    /// <returns>Whether that was ever painted.</returns>
    internal virtual bool Forget(long unusedSince) => false;

    /// <summary>The alpha at a point given in shares of the box, from its upper left.</summary>
    internal virtual float AlphaAt(Vector2 share) => 1;

    /// <summary>
    /// The picture as a bitmap: its own, or one painted into a square of this side, with the bleed around it. That is kept for the next
    /// time; its own may be freed between two frames.
    /// </summary>
    internal SKImage ToTexture(int side, ref SKImage? kept) => PlainImage ?? (kept ??= PaintTexture(side));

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

/// <summary>A picture that a function paints.</summary>
internal sealed class PaintedSprite(string name, Vector2 size, Action<SKCanvas, SKRect> paint, bool stretches = false) : Sprite(name)
{
    public override Vector2 Size => size;

    /// <summary>What the function paints, where that is read only when it is first needed.</summary>
    public Lazy<SKPicture?[]>? Shapes { get; init; }

    internal override bool Stretches => stretches;

    internal override bool IsPrepared => Shapes is not { IsValueCreated: false };

    internal override void Prepare() => _ = Shapes?.Value;

    internal override void Paint(SKCanvas canvas, SKRect box) => paint(canvas, box);
}
