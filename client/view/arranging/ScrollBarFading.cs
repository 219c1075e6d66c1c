namespace Brassfold.Cinderlot.View;

/// <summary>Darkens the top of a list if there are more rows above the visible part, and the bottom if there are more below it.</summary>
public sealed class ScrollBarFading : Behaviour
{
    private Scrollbar scroll = null!;
    private Image upperFadePanel = null!;
    private Image downFadePanel = null!;

    /// <summary>
    /// How far the player must scroll away from an end of a long list until the shade at that end is fully visible, as a share of the
    /// height of the visible part. In a short list, the distance is smaller.
    /// </summary>
    public float ValueToFadeStart { get; set; } = 0.2f;

    // Updates the shade in each frame, because the scroll bar does not always raise an event when the list grows.
    protected override void OnLateFrame()
    {
        Shade(upperFadePanel, 1 - scroll.Value);
        Shade(downFadePanel, scroll.Value);
    }

    private void Shade(Image panel, float distance) =>
        panel.Color = panel.Color.WithAlpha(scroll.Size is > 0 and < 1 ? Math.Clamp(distance / (scroll.Size * ValueToFadeStart), 0, 1) : 0);
}
