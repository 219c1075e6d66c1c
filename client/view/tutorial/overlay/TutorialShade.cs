using SkiaSharp;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>
/// Darkens everything around its rectangle. The shade is a single shape, because gaps would be visible between several shapes.
/// </summary>
public sealed class TutorialShade : Graphic
{
    /// <summary>How far the shade extends beyond its rectangle. This is more than the size of any screen.</summary>
    private const float Reach = 2000;

    /// <summary>The corner radius of the area that remains bright, in UI units.</summary>
    private const float CornerRadius = 16;

    protected override SKRect PaintBounds => SKRect.Inflate(RectTransform.Rect.ToSkia(), Reach, Reach);

    protected override void Paint(Painter painter)
    {
        using var light = new SKRoundRect(RectTransform.Rect.ToSkia(), CornerRadius);
        painter.Canvas.ClipRoundRect(light, SKClipOperation.Difference, antialias: true);
        painter.Canvas.DrawRect(PaintBounds, painter.Brush(painter.Tint));
    }
}
