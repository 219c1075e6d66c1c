using System.Numerics;
using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>A line through points, whose colour runs from its start to its end.</summary>
public sealed class LineRenderer : Renderer
{
    /// <summary>Set a new array to move the line.</summary>
    public Vector3[] Positions { get; set => SetAndRepaint(ref field, value); } = [];

    /// <summary>False takes positions and width in the object's own space.</summary>
    public bool InWorldSpace { get; set => SetAndRepaint(ref field, value); } = true;

    public float Width { get; set => SetAndRepaint(ref field, value); } = 0.05f;
    public Color StartColor { get; set => SetAndRepaint(ref field, value); } = Color.White;
    public Color EndColor { get; set => SetAndRepaint(ref field, value); } = Color.White;

    protected internal override SKRect PaintBounds
    {
        get
        {
            if (Positions.Length < 2) return default;
            var box = new Rect(Point(0), Vector2.Zero);
            for (int i = 1; i < Positions.Length; i++) box = box.Union(new Rect(Point(i), Vector2.Zero));
            return box.Grown(new(LocalWidth)).ToSkia();
        }
    }

    private float LocalWidth => InWorldSpace ? Width / MathF.Abs(Transform.WorldScale.X) : Width;

    protected internal override void Paint(Painter painter)
    {
        for (int i = 1; i < Positions.Length; i++)
        {
            SKPaint brush = painter.Brush(Color.Lerp(StartColor, EndColor, (i - 0.5f) / (Positions.Length - 1)) * painter.Tint);
            brush.StrokeWidth = LocalWidth;
            brush.StrokeCap = SKStrokeCap.Round;
            painter.Canvas.DrawLine(Point(i - 1).ToSkia(), Point(i).ToSkia(), brush);
        }
    }

    private Vector2 Point(int index) => (InWorldSpace ? Transform.PointToLocal(Positions[index]) : Positions[index]).XY();
}
