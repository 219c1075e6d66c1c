using System.Numerics;

namespace Cinderlot.Engine.Ui;

/// <summary>Fills rows of equal cells from the upper left.</summary>
public class GridLayout : LayoutGroup
{
    public Vector2 CellSize { get; set => SetAndRelayout(ref field, value); } = new(100);
    public Vector2 Spacing { get; set => SetAndRelayout(ref field, value); }

    /// <summary>0 takes as many as fit.</summary>
    public int Columns { get; set => SetAndRelayout(ref field, value); }

    private int UsedColumns
    {
        get
        {
            float fitting = (Room(Axis.Horizontal) + Spacing.X + 0.001f) / (CellSize.X + Spacing.X);
            return Math.Clamp(Columns > 0 ? Columns : (int)fitting, 1, Math.Max(1, Cells.Count));
        }
    }

    private int UsedRows => (Cells.Count + UsedColumns - 1) / UsedColumns;

    protected override float Measure(Axis axis) =>
        Padding.Along(axis) + Span(axis, axis == Axis.Vertical ? UsedRows : Columns > 0 ? UsedColumns : Cells.Count);

    protected override void Place(Axis axis)
    {
        int columns = UsedColumns;
        float start = StartOffset(axis, Span(axis, axis == Axis.Horizontal ? columns : UsedRows));
        float step = (CellSize + Spacing).Along(axis);
        for (int i = 0; i < Cells.Count; i++)
            PlaceChild(Cells[i], axis, start + step * (axis == Axis.Horizontal ? i % columns : i / columns), CellSize.Along(axis));
    }

    private float Span(Axis axis, int count) => count == 0 ? 0 : (CellSize + Spacing).Along(axis) * count - Spacing.Along(axis);
}
