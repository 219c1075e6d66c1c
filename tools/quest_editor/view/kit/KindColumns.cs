/*
 * Derives the column and row of each cell from its index and a shared row count, and splits the
 * available width evenly.
 */
namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Arranges its children in two columns and fills the first column first.</summary>
public sealed class KindColumns : LayoutGroup
{
    private const float Gap = 8;
    private const float Height = 28;
    private const float Step = Height + 4;

    /// <summary>
    /// Rounds up, so 5 cells give 3 rows and index 3 starts the second column (3 / 3 = 1, 3 % 3 =
    /// 0).
    /// </summary>
    private int Rows => (Cells.Count + 1) / 2;

    protected override float Measure(Axis axis) => axis == Axis.Vertical ? Rows * Step : 0;

    protected override void Place(Axis axis)
    {
        float width = (AvailableSize(Axis.Horizontal) - Gap) / 2;
        for (int i = 0; i < Cells.Count; i++)
        {
            if (axis == Axis.Horizontal) PlaceChild(Cells[i], axis, i / Rows * (width + Gap), width);
            else PlaceChild(Cells[i], axis, i % Rows * Step, Height);
        }
    }
}
