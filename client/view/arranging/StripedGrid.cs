namespace Brassfold.Cinderlot.View;

/// <summary>A grid with a given number of columns that shows the ground of every second row only.</summary>
public sealed class StripedGrid : GridLayout
{
    protected override void Place(Axis axis)
    {
        base.Place(axis);
        for (int i = 0; i < Cells.Count; i++) Cells[i].Get<Image>()?.Color = i / Columns % 2 == 0 ? Color.White : Color.Clear;
    }
}
