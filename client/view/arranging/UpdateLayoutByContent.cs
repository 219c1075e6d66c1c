namespace Brassfold.Cinderlot.View;

/// <summary>Makes a panel as high as its content, within bounds; beyond them the content scrolls.</summary>
public sealed class UpdateLayoutByContent : Behaviour
{
    private RectTransform source = null!;

    /// <summary>For a panel that stands in a column.</summary>
    public LayoutElement? Target { get; set; }

    public RectTransform? TargetRect { get; set; }

    public float MinHeight { get; set; } = 500;

    public float MaxHeight { get; set; } = 1000;

    // Late: the views have changed the content by then, and the panel does not lag a frame behind.
    protected override void OnLateFrame()
    {
        float height = Math.Clamp(source.Rect.Height, MinHeight, MaxHeight);
        if (Target is not null) Target.PreferredHeight = height;
        else TargetRect?.SetSize(Axis.Vertical, height);
    }
}
