namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Is as wide as its children. If its row is too narrow, it becomes smaller and a scroll view moves the children.</summary>
public sealed class ScrolledStrip : LayoutGroup
{
    protected override float Measure(Axis axis) => Cells.Sum(cell => Layout.PreferredSize(cell, axis));

    protected override void Place(Axis axis)
    {
        if (axis == Axis.Horizontal) return;
        foreach (RectTransform cell in Cells) PlaceChild(cell, axis, 0, AvailableSize(axis));
    }
}
