namespace Cinderlot.Engine.Ui;

/// <summary>
/// Makes its object as high as the child, up to a maximum. If the child is higher, a scroll view on the same object can show it in parts.
/// </summary>
public sealed class LimitedHeight : LayoutGroup
{
    public float Most { get; set => SetAndRelayout(ref field, value); }

    protected override float Measure(Axis axis)
    {
        float preferred = Cells.Sum(cell => Layout.PreferredSize(cell, axis));
        return axis == Axis.Vertical ? Math.Min(preferred, Most) : preferred;
    }

    protected override void Place(Axis axis)
    {
        foreach (RectTransform cell in Cells) PlaceChild(cell, axis, 0, AvailableSize(axis));
    }
}
