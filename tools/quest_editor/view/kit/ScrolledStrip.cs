namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>
/// As wide as its child wants to be. In a row that is too short it gives way, and a scroll view beside it moves the child.
/// </summary>
public sealed class ScrolledStrip : LayoutGroup
{
    protected override float Measure(Axis axis) => Cells.Sum(cell => Layout.PreferredSize(cell, axis));

    protected override void Place(Axis axis)
    {
        if (axis == Axis.Horizontal) return;
        foreach (RectTransform cell in Cells) PlaceChild(cell, axis, 0, Room(axis));
    }
}
