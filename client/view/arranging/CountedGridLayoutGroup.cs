using System.Numerics;

namespace Brassfold.Cinderlot.View;

/// <summary>Determines whether a grid has a fixed number of columns, a fixed number of rows or neither.</summary>
public enum Constraint
{
    Flexible,
    FixedColumnCount,
    FixedRowCount,
}

/// <summary>Counts the columns and rows of a grid with equal cells. Subclasses calculate the position of each cell.</summary>
public abstract class CountedGridLayoutGroup : LayoutGroup
{
    public Vector2 CellSize { get; set => SetAndRelayout(ref field, value); } = new(100);

    public Vector2 Spacing { get; set => SetAndRelayout(ref field, value); }

    public Constraint Constraint { get; set => SetAndRelayout(ref field, value); }

    public int ConstraintCount { get; set => SetAndRelayout(ref field, Math.Max(1, value)); } = 2;

    protected Vector2 Step => CellSize + Spacing;

    /// <summary>The number of columns (on the horizontal axis) or rows (on the vertical axis) of the grid, including empty ones.</summary>
    protected int Count(Axis axis) => Constraint switch
    {
        Constraint.Flexible => Math.Max(1, (int)((AvailableSize(axis) + Spacing.Along(axis) + 0.001f) / Step.Along(axis))),
        _ when Constraint == Constraint.FixedColumnCount == (axis == Axis.Horizontal) => ConstraintCount,
        _ => LinesOf(ConstraintCount),
    };

    /// <summary>
    /// Returns how many lines (rows or columns) all cells need if each line has space for <paramref name="length"/> cells.
    /// </summary>
    protected int LinesOf(int length) => (Cells.Count + length - 1) / length;

    protected float Span(Axis axis, int count) => Step.Along(axis) * count - Spacing.Along(axis);

    protected override float Measure(Axis axis) => Padding.Along(axis) + Math.Max(0, Span(axis, (Constraint, axis) switch
    {
        (Constraint.Flexible, Axis.Horizontal) => (int)Math.Ceiling(Math.Sqrt(Cells.Count)),
        (Constraint.Flexible, Axis.Vertical) => LinesOf(Count(Axis.Horizontal)),
        _ => Count(axis),
    }));

    protected override void Place(Axis axis)
    {
        for (int i = 0; i < Cells.Count; i++)
        {
            // In the vertical pass, set both coordinates, because the number of columns may depend on the height, which is not known
            // earlier.
            Vector2 position = PositionOf(i);
            PlaceChild(Cells[i], Axis.Horizontal, position.X, CellSize.X);
            if (axis == Axis.Vertical) PlaceChild(Cells[i], Axis.Vertical, position.Y, CellSize.Y);
        }
    }

    /// <summary>Returns the distance of a cell from the left and the top edge.</summary>
    protected abstract Vector2 PositionOf(int index);
}
