using SkiaSharp;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>
/// Draws the line of a transition from a socket to a node, horizontal at both ends. Its points are relative to the canvas, so scrolling
/// does not change them.
/// </summary>
public sealed class Wire : Graphic, ISorted
{
    private const float Handle = 72;
    private const float Tip = 7;
    private const float Rim = 1.5f;
    private const float Margin = 8;

    private static readonly float[] Dashes = [9, 6];

    private SKPoint start;
    private SKPoint end;
    private LineEmphasis emphasis = LineEmphasis.Normal;

    public SortingLayer SortingLayer { get; set; }

    public int SortingOrder { get; set => SetAndRedraw(ref field, value); }

    /// <summary>The colour of a line that is not highlighted.</summary>
    [SetByCode]
    public Color OwnColor { get; set => SetAndRepaint(ref field, value); }

    [SetByCode]
    public LineEmphasis Emphasis
    {
        get => emphasis;
        set
        {
            if (!SetAndRepaint(ref emphasis, value)) return;

            // Draw highlighted lines above the others, but all lines behind the cards.
            SortingOrder = (int)value + 1;
        }
    }

    protected override SKRect PaintBounds => RectTransform.Rect.ToSkia();

    private (Color Ink, float Width) Look => emphasis switch
    {
        LineEmphasis.Outgoing or LineEmphasis.Drawn => (Stage.Resources.Content.Styles.Color("brass"), 3),
        LineEmphasis.Incoming => (Color.Parse("#CFC2A6"), 2.6f),
        _ => (OwnColor, 2.2f),
    };

    /// <summary>Draws the line between two points of the canvas.</summary>
    public void Span(Vector2 from, Vector2 to)
    {
        Vector2 low = Vector2.Min(from, to - new Vector2(Handle + Tip, 0)) - new Vector2(Margin);
        Vector2 high = Vector2.Max(from + new Vector2(Handle, 0), to) + new Vector2(Margin);
        Vector2 middle = (low + high) / 2;
        RectTransform.AnchoredPosition = middle;
        RectTransform.SizeDelta = high - low;
        SetAndRepaint(ref start, (from - middle).ToSkia());
        SetAndRepaint(ref end, (to - middle).ToSkia());
    }

    protected override void Paint(Painter painter)
    {
        Color ground = Stage.Resources.Content.Styles.Color("ground");
        (Color ink, float width) = Look;

        // Fade lines that run from right to left, because they can cover more important lines.
        float alpha = emphasis >= LineEmphasis.Incoming
            ? 1
            : (end.X < start.X ? 0.5f : 0.95f) * (emphasis == LineEmphasis.Faint ? 0.55f : 1);
        using SKPath line = Line();
        painter.Canvas.DrawPath(line, Pen(ground, width + 2 * Rim));
        SKPaint pen = Pen(ink.WithAlpha(alpha), width);
        using SKPathEffect? dashes = emphasis == LineEmphasis.Drawn ? SKPathEffect.CreateDash(Dashes, 0) : null;
        pen.PathEffect = dashes;
        painter.Canvas.DrawPath(line, pen);

        using SKPath head = Head();
        painter.Canvas.DrawPath(head, painter.Brush(Color.Lerp(ground, ink, alpha)));

        SKPaint Pen(Color color, float thickness)
        {
            SKPaint brush = painter.Brush(color);
            brush.IsStroke = true;
            brush.StrokeWidth = thickness;
            return brush;
        }
    }

    private SKPath Line()
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(start);
        builder.CubicTo(start.X + Handle, start.Y, end.X - Tip - Handle, end.Y, end.X - Tip, end.Y);
        return builder.Detach();
    }

    private SKPath Head()
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(end.X - Tip * 1.25f, end.Y - Tip * 0.8f);
        builder.LineTo(end.X + Tip * 0.1f, end.Y);
        builder.LineTo(end.X - Tip * 1.25f, end.Y + Tip * 0.8f);
        builder.Close();
        return builder.Detach();
    }
}
