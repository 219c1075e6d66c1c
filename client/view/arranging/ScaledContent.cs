namespace Brassfold.Cinderlot.View;

/// <summary>Scales content of a fixed size, including texts and frames, so that it fills the width of this element.</summary>
public sealed class ScaledContent : LayoutGroup
{
    public float DrawnSize { get; set; } = 150;

    protected override float Measure(Axis axis) => DrawnSize;

    protected override void Place(Axis axis)
    {
        foreach (RectTransform content in Cells)
        {
            PlaceChild(content, axis, (AvailableSize(axis) - DrawnSize) / 2, DrawnSize);
            content.Scale = AvailableSize(Axis.Horizontal) / DrawnSize;
        }
    }
}
