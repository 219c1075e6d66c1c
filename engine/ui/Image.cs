using System.Numerics;
using Cinderlot.Engine.Drawing;
using SkiaSharp;

namespace Cinderlot.Engine.Ui;

/// <summary>How a picture is fitted into a box of another size or aspect ratio.</summary>
public enum ImageFit
{
    /// <summary>Fills the box, regardless of the aspect ratio. A nine-slice image keeps its corners.</summary>
    Stretch,
    Contain,
    Cover,
    Tile,
}

/// <summary>How an image with a <see cref="Image.FillAmount"/> below 1 is shown.</summary>
public enum FillMethod
{
    /// <summary>The image is cut from the right.</summary>
    Horizontal,

    /// <summary>The image is cut from the top.</summary>
    Vertical,

    /// <summary>The image is cut to a slice that starts at the top and grows clockwise.</summary>
    Radial,

    /// <summary>The image becomes narrower, so that a bar keeps its round end.</summary>
    Bar,
}

/// <summary>Shows an image in a rectangle. Without an image, it shows a box in its colour.</summary>
public class Image : Graphic
{
    public Sprite? Sprite { get; set => SetAndRepaint(ref field, value); }

    /// <summary>The image that is shown instead of the sprite while a control is hovered, pressed or disabled.</summary>
    [SetByCode]
    public Sprite? OverrideSprite { get; set => SetAndRepaint(ref field, value); }

    public ImageFit Fit { get; set => SetAndRepaint(ref field, value); }
    public FillMethod FillMethod { get; set => SetAndRepaint(ref field, value); }

    /// <summary>The visible share of the image. It is limited to 0..1 only for drawing.</summary>
    public float FillAmount { get; set => SetAndRepaint(ref field, value); } = 1;

    /// <summary>
    /// The thickness of a ring whose cut ends are rounded, for <see cref="FillMethod.Radial"/>. If 0, the ends are straight.
    /// </summary>
    public float RoundEnds { get; set => SetAndRepaint(ref field, value); }

    /// <summary>Pixels with a lower alpha value than this do not receive clicks.</summary>
    public float AlphaHitThreshold { get; set; }

    protected internal override SKRect PaintBounds =>
        FillAmount is not > 0 ? default : Shown is null || Fit is ImageFit.Cover or ImageFit.Tile ? Box : Shown.WithBleed(PictureBox);

    internal override SKRect SolidBox => FillAmount < 1 || Material is not null ? default : Shown switch
    {
        null or { IsOpaque: true } => PaintBounds,
        { SolidFrom: { } inset } => SKRect.Inflate(Box, -inset, -inset),
        _ => default,
    };

    internal override Sprite? Picture => Shown;

    private Sprite? Shown => OverrideSprite ?? Sprite;
    private SKRect Box => RectTransform.Rect.ToSkia();

    private SKRect PictureBox
    {
        get
        {
            SKRect box = Box;
            if (Shown is null || Fit is not (ImageFit.Contain or ImageFit.Cover)) return box;
            var size = new SKSize(Shown.Size.X, Shown.Size.Y);
            return Fit == ImageFit.Contain ? box.AspectFit(size) : box.AspectFill(size);
        }
    }

    protected internal override void Paint(Painter painter)
    {
        SKRect box = PictureBox;
        if (FillAmount < 1 && FillMethod == FillMethod.Bar) box.Right = box.Left + box.Width * FillAmount;
        else if (FillAmount < 1) CutToFill(painter.Canvas, box);
        if (Fit is ImageFit.Cover or ImageFit.Tile) painter.Canvas.ClipRect(Box);

        if (Shown is null) painter.Canvas.DrawRect(box, painter.Brush(painter.Tint));
        else if (Fit == ImageFit.Tile) PaintTiles(painter, Shown, box);
        else painter.DrawSprite(Shown, box, painter.Tint);
    }

    protected internal override bool IsHit(Vector2 point)
    {
        if (!base.IsHit(point)) return false;
        if (AlphaHitThreshold <= 0 || Shown is null) return true;

        SKRect box = PictureBox;
        return Shown.AlphaAt(new((point.X - box.Left) / box.Width, (-point.Y - box.Top) / box.Height)) >= AlphaHitThreshold;
    }

    private static void PaintTiles(Painter painter, Sprite sprite, SKRect box)
    {
        for (float y = box.Top; y < box.Bottom; y += sprite.Size.Y)
        {
            for (float x = box.Left; x < box.Right; x += sprite.Size.X)
                painter.DrawSprite(sprite, SKRect.Create(x, y, sprite.Size.X, sprite.Size.Y), painter.Tint);
        }
    }

    private void CutToFill(SKCanvas canvas, SKRect box)
    {
        SKRect visible = SKRect.Inflate(box, box.Width + box.Height, box.Width + box.Height);
        if (FillMethod == FillMethod.Radial)
        {
            using var slice = new SKPathBuilder();
            slice.MoveTo(box.MidX, box.MidY);
            slice.ArcTo(visible, -90, 360 * FillAmount, forceMoveTo: false);
            slice.Close();
            if (RoundEnds > 0)
            {
                AddEnd(slice, box, turns: 0);
                AddEnd(slice, box, FillAmount);
            }

            using SKPath path = slice.Detach();
            canvas.ClipPath(path, antialias: true);
            return;
        }

        if (FillMethod == FillMethod.Horizontal) visible.Right = box.Left + box.Width * FillAmount;
        else visible.Top = box.Bottom - box.Height * FillAmount;
        canvas.ClipRect(visible);
    }

    private void AddEnd(SKPathBuilder slice, SKRect box, float turns)
    {
        (float sin, float cos) = MathF.SinCos(MathF.Tau * turns);
        float distance = (box.Width - RoundEnds) / 2;
        slice.AddCircle(box.MidX + sin * distance, box.MidY - cos * distance, RoundEnds / 2);
    }
}
