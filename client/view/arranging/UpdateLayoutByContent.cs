namespace Brassfold.Cinderlot.View;

/// <summary>
/// Adjusts the height of a panel to its content, within limits. If the content is higher than the maximum, the player can scroll it.
/// </summary>
public sealed class UpdateLayoutByContent : Behaviour
{
    private RectTransform source = null!;

    /// <summary>
    /// The panel whose height is adjusted. Use this property instead of <see cref="TargetRect"/> if the panel is in a column, because a
    /// column determines the height of its elements.
    /// </summary>
    public LayoutElement? Target { get; set; }

    public RectTransform? TargetRect { get; set; }

    public float MinHeight { get; set; } = 500;

    public float MaxHeight { get; set; } = 1000;

    // Runs at the end of the frame, after the views have changed the content. Otherwise, the panel would get its new height one frame late.
    protected override void OnLateFrame()
    {
        float height = Math.Clamp(source.Rect.Height, MinHeight, MaxHeight);
        if (Target is not null) Target.PreferredHeight = height;
        else TargetRect?.SetSize(Axis.Vertical, height);
    }
}
