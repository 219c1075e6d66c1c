namespace Brassfold.Cinderlot.View;

/// <summary>A grid that shows the background of every second row only. Its columns share the available width.</summary>
public sealed class StripedGrid : GridLayout
{
    protected override void Place(Axis axis)
    {
        base.Place(axis);
        float width = (AvailableSize(Axis.Horizontal) - Spacing.X * (Columns - 1)) / Columns;
        for (int i = 0; i < Cells.Count; i++)
        {
            if (axis == Axis.Horizontal) PlaceChild(Cells[i], axis, Padding.Left + (width + Spacing.X) * (i % Columns), width);
            Cells[i].Get<Image>()?.Color = i / Columns % 2 == 0 ? Color.White : Color.Clear;
        }
    }
}
