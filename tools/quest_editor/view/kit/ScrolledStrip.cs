namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>
/// Makes a scroll view as wide as its content. If there is not enough room, the view becomes smaller and the content can be scrolled.
/// </summary>
public sealed class ScrolledStrip : LayoutGroup
{
    protected override float Measure(Axis axis) => Cells.Sum(cell => Layout.PreferredSize(cell, axis));

    protected override void Place(Axis axis)
    {
        if (axis == Axis.Horizontal) return;
        foreach (RectTransform cell in Cells) PlaceChild(cell, axis, 0, AvailableSize(axis));
    }
}
