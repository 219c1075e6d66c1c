using System.Numerics;

namespace Brassfold.Cinderlot.View;

/// <summary>A grid that shifts every second row by half a column, so that creatures do not hide each other.</summary>
public sealed class ChesslikeGridLayoutGroup : CountedGridLayoutGroup
{
    public enum Corner
    {
        UpperLeft,
        UpperRight,
        LowerLeft,
        LowerRight,
    }

    public Corner StartCorner { get; set => SetAndRelayout(ref field, value); }

    public Axis StartAxis { get; set => SetAndRelayout(ref field, value); }

    protected override Vector2 PositionOf(int index)
    {
        int countX = Count(Axis.Horizontal);
        int countY = Count(Axis.Vertical);
        bool byRows = StartAxis == Axis.Horizontal;
        int usedX = Math.Min(countX, byRows ? Cells.Count : LinesOf(countY));
        int usedY = Math.Min(countY, byRows ? LinesOf(countX) : Cells.Count);

        (int column, int row) = byRows ? (index % countX, index / countX) : (index / countY, index % countY);
        if (StartCorner is Corner.UpperRight or Corner.LowerRight) column = countX - 1 - column;
        if (StartCorner is Corner.LowerLeft or Corner.LowerRight) row = countY - 1 - row;

        float half = Step.X / 2;
        float width = Span(Axis.Horizontal, usedX) + (Cells.Count >= 2 * usedX ? half : 0);
        float shift = (usedY - row) % 2 == 1 ? 0 : half;
        return new Vector2(StartOffset(Axis.Horizontal, width) + shift, StartOffset(Axis.Vertical, Span(Axis.Vertical, usedY)))
            + Step * new Vector2(column, row);
    }
}
