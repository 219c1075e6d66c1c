namespace Cinderlot.Engine.Ui;

/// <summary>As high as its child wants to be, but no higher than the limit: from there on a scroll view beside it shows a part.</summary>
public sealed class LimitedHeight : LayoutGroup
{
    public float Most { get; set => SetAndRelayout(ref field, value); }

    protected override float Measure(Axis axis)
    {
        float wanted = Cells.Sum(cell => Layout.PreferredSize(cell, axis));
        return axis == Axis.Vertical ? Math.Min(wanted, Most) : wanted;
    }

    protected override void Place(Axis axis)
    {
        foreach (RectTransform cell in Cells) PlaceChild(cell, axis, 0, Room(axis));
    }
}
