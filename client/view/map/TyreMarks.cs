using System.Numerics;
using SkiaSharp;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>Draws two faint tyre tracks behind the car.</summary>
public sealed class TyreMarks : Renderer
{
    private const float PointDistance = 0.3f;
    private const int MaxPoints = 60;

    private static readonly Vector2 BetweenWheels = new(0.104f, 0.039f);

    private readonly List<Vector2> points = [];

    protected override SKRect PaintBounds =>
        points.Count < 2
            ? default
            : Rect.FromCorners(points.Aggregate(Vector2.Min), points.Aggregate(Vector2.Max)).Grown(new(0.3f)).ToSkia();

    public void Add(Vector2 position)
    {
        if (points.Count > 0 && Vector2.Distance(points[^1], position) < PointDistance) return;

        if (points.Count == MaxPoints) points.RemoveAt(0);
        points.Add(position);
        Repaint();
    }

    public void Clear()
    {
        points.Clear();
        Repaint();
    }

    protected override void Paint(Painter painter)
    {
        using var track = new SKPathBuilder();
        track.MoveTo(points[0].ToSkia());
        for (int i = 1; i < points.Count; i++) track.QuadTo(points[i - 1].ToSkia(), ((points[i - 1] + points[i]) / 2).ToSkia());
        using SKPath path = track.Detach();

        SKPaint pen = painter.Brush(painter.Tint);
        pen.IsStroke = true;
        pen.StrokeWidth = 0.05f;
        pen.StrokeCap = SKStrokeCap.Round;
        foreach (Vector2 side in new[] { -BetweenWheels, BetweenWheels })
        {
            painter.Canvas.Save();
            painter.Canvas.Translate(side.ToSkia());
            painter.Canvas.DrawPath(path, pen);
            painter.Canvas.Restore();
        }
    }
}
