namespace Brassfold.Cinderlot.View;

/// <summary>A column that shows the background of every second row only, also after rows were added or removed.</summary>
public sealed class StripedColumn : VerticalLayout
{
    protected override void Place(Axis axis)
    {
        base.Place(axis);
        for (int i = 0; i < Cells.Count; i++) Cells[i].Get<Image>()?.Color = i % 2 == 0 ? Color.White : Color.Clear;
    }
}
