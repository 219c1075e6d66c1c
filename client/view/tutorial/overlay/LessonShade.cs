using SkiaSharp;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>Darkens all around its rect. It is one piece, as the land would shine through between several.</summary>
public sealed class LessonShade : Graphic
{
    /// <summary>Farther than any screen goes.</summary>
    private const float Reach = 2000;

    /// <summary>That of the panels and buttons on which the light falls.</summary>
    private const float CornerRadius = 16;

    protected override SKRect PaintBounds => SKRect.Inflate(RectTransform.Rect.ToSkia(), Reach, Reach);

    protected override void Paint(Painter painter)
    {
        using var light = new SKRoundRect(RectTransform.Rect.ToSkia(), CornerRadius);
        painter.Canvas.ClipRoundRect(light, SKClipOperation.Difference, antialias: true);
        painter.Canvas.DrawRect(PaintBounds, painter.Brush(painter.Tint));
    }
}
