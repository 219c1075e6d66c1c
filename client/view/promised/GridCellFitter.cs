namespace Brassfold.Common.View;

/// <summary>Adjusts the cell size of the grid on the same object, so that a whole number of cells fills a row.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public class GridCellFitter : Behaviour
{
    private int capacity;

    public int MinRowLen { get; set; } = 4;

    public int MaxRowLen { get; set; } = 6;

    private GridLayout Grid => Get<GridLayout>()!;

    /// <summary>
    /// The available width of a row, plus one gap. With this addition, each cell can be counted together with the gap after it, although no
    /// gap follows the last cell.
    /// </summary>
    private float Room => RectTransform.Rect.Width - Grid.Padding.Left - Grid.Padding.Right + Grid.Spacing.X;

    protected override void OnStarted() => capacity = Math.Clamp((int)(Room / (Grid.CellSize.X + Grid.Spacing.X)), MinRowLen, MaxRowLen);

    protected override void OnFrame()
    {
        float cellWidth = Room / capacity - Grid.Spacing.X - 1;
        if (cellWidth > 0 && Math.Abs(cellWidth - Grid.CellSize.X) > 0.1f) SetCellWidth(cellWidth);
    }

    protected virtual void SetCellWidth(float size) => Grid.CellSize *= size / Grid.CellSize.X;
}
