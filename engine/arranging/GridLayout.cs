using System.Numerics;

namespace Cinderlot.Engine.Ui;

/// <summary>Arranges its children in rows of equal cells, starting at the top left.</summary>
public class GridLayout : LayoutGroup
{
    public Vector2 CellSize { get; set => SetAndRelayout(ref field, value); } = new(100);
    public Vector2 Spacing { get; set => SetAndRelayout(ref field, value); }

    /// <summary>The number of columns, or 0 for as many as fit.</summary>
    public int Columns { get; set => SetAndRelayout(ref field, value); }

    /// <summary>Widens the cells so that all columns together use the whole width.</summary>
    public bool FillsWidth { get; set => SetAndRelayout(ref field, value); }

    private int FittingColumns
    {
        get
        {
            float fitting = (AvailableSize(Axis.Horizontal) + Spacing.X + 0.001f) / (CellSize.X + Spacing.X);
            return Math.Max(1, Columns > 0 ? Columns : (int)fitting);
        }
    }

    private int UsedColumns => Math.Min(FittingColumns, Math.Max(1, Cells.Count));

    private Vector2 UsedSize =>
        FillsWidth ? CellSize with { X = (AvailableSize(Axis.Horizontal) + Spacing.X) / FittingColumns - Spacing.X } : CellSize;

    private int UsedRows => (Cells.Count + UsedColumns - 1) / UsedColumns;

    protected override float Measure(Axis axis) =>
        Padding.Along(axis) + Span(axis, CellSize, axis == Axis.Vertical ? UsedRows : Columns > 0 ? UsedColumns : Cells.Count);

    protected override void Place(Axis axis)
    {
        int columns = UsedColumns;
        Vector2 size = UsedSize;
        float start = StartOffset(axis, Span(axis, size, axis == Axis.Horizontal ? columns : UsedRows));
        float step = (size + Spacing).Along(axis);
        for (int i = 0; i < Cells.Count; i++)
            PlaceChild(Cells[i], axis, start + step * (axis == Axis.Horizontal ? i % columns : i / columns), size.Along(axis));
    }

    private float Span(Axis axis, Vector2 size, int count) =>
        count == 0 ? 0 : (size + Spacing).Along(axis) * count - Spacing.Along(axis);
}
