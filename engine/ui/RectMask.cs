using System.Numerics;
using Cinderlot.Engine.Drawing;
using SkiaSharp;

namespace Cinderlot.Engine.Ui;

/// <summary>Limits drawing and hit testing of its children to its own rectangle.</summary>
public sealed class RectMask : Behaviour
{
    public float CornerRadius { get; set => SetAndRedraw(ref field, value); }

    /// <summary>The visible area around the rectangle, for the shadows and badges of cells at the edge of a list.</summary>
    public Padding Overhang { get; set => SetAndRedraw(ref field, value); }

    internal Clip Cut(Clip outer, Matrix3x2 toPixels)
    {
        SKRect own = RectTransform.Rect.ToSkia();
        SKRect box =
            toPixels.Map(new(own.Left - Overhang.Left, own.Top - Overhang.Top, own.Right + Overhang.Right, own.Bottom + Overhang.Bottom));
        Clip cut = outer with { Box = SKRect.Intersect(outer.Box, box) };
        return CornerRadius > 0 ? cut with { Rounded = box, Radius = CornerRadius * MathF.Abs(toPixels.M11) } : cut;
    }
}
