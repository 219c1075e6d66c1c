namespace Brassfold.Cinderlot.View;

/// <summary>Scales content that was designed for one size to the element's own width, including its text and frames.</summary>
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
