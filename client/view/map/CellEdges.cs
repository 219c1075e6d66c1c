using System.Numerics;
using SkiaSharp;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>Draws faint outlines of cells on the map.</summary>
public sealed class CellEdges : Renderer
{
    private static readonly SKPoint[] Outline =
        [new(-0.94f, 0), new(-0.47f, 0.7f), new(0.47f, 0.7f), new(0.94f, 0), new(0.47f, -0.7f), new(-0.47f, -0.7f)];

    private SKPath path = new();

    protected override SKRect PaintBounds => path.Bounds;

    /// <summary>Outlines the cells with these centres.</summary>
    public void Show(IEnumerable<Vector2> centres)
    {
        using var edges = new SKPathBuilder();
        foreach (Vector2 centre in centres) edges.AddPoly([.. Outline.Select(corner => corner + centre.ToSkia())], close: true);
        path.Dispose();
        path = edges.Detach();
        Repaint();
    }

    protected override void Paint(Painter painter)
    {
        SKPaint pen = painter.Brush(painter.Tint);
        pen.IsStroke = true;
        pen.StrokeWidth = 0.016f;
        painter.Canvas.DrawPath(path, pen);
    }

    protected override void OnDestroyed() => path.Dispose();
}
