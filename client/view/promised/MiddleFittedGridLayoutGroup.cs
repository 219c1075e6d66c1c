using System.Numerics;

namespace Brassfold.Cinderlot.View;

/// <summary>A grid that centres an incomplete last row.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class MiddleFittedGridLayoutGroup : CountedGridLayoutGroup
{
    /// <summary>The fraction of the free width that is added to the gaps between the columns.</summary>
    public float StretchWidthSpace { get; set => SetAndRelayout(ref field, value); }

    protected override Vector2 PositionOf(int index)
    {
        int countX = Count(Axis.Horizontal);
        int usedX = Math.Min(countX, Cells.Count);
        int usedY = Math.Min(Count(Axis.Vertical), LinesOf(countX));

        float width = Span(Axis.Horizontal, usedX);
        float stretch = usedX > 1 ? (AvailableSize(Axis.Horizontal) - width) * StretchWidthSpace : 0;
        float stepX = Step.X + stretch / Math.Max(1, usedX - 1);

        (int row, int column) = Math.DivRem(index, countX);
        int missing = usedX - Math.Min(usedX, Cells.Count - row * countX);
        return new(
            StartOffset(Axis.Horizontal, width) - stretch / 2 + stepX * (column + missing / 2f),
            StartOffset(Axis.Vertical, Span(Axis.Vertical, usedY)) + Step.Y * row);
    }
}
