using SkiaSharp;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>Darkens all around its rect. It is one piece, as the land would shine through between several.</summary>
public sealed class LessonShade : Graphic
{
    /// <summary>Farther than any screen goes.</summary>
    private const float Reach = 2000;

    protected override SKRect PaintBounds => SKRect.Inflate(RectTransform.Rect.ToSkia(), Reach, Reach);

    protected override void Paint(Painter painter)
    {
        painter.Canvas.ClipRect(RectTransform.Rect.ToSkia(), SKClipOperation.Difference);
        painter.Canvas.DrawRect(PaintBounds, painter.Brush(painter.Tint));
    }
}
