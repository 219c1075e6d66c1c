namespace Brassfold.Cinderlot.View;

/// <summary>Shades each end of a list behind which there is more.</summary>
public sealed class ScrollBarFading : Behaviour
{
    private Scrollbar scroll = null!;
    private Image upperFadePanel = null!;
    private Image downFadePanel = null!;

    /// <summary>The way from an end, in shares of what is in sight, over which its shade comes.</summary>
    public float ValueToFadeStart { get; set; } = 0.2f;

    // Asked, not listened to: a list that grows changes the bar without a word.
    protected override void OnLateFrame()
    {
        Shade(upperFadePanel, 1 - scroll.Value);
        Shade(downFadePanel, scroll.Value);
    }

    private void Shade(Image panel, float distance) =>
        panel.Color = panel.Color.WithAlpha(scroll.Size is > 0 and < 1 ? Math.Clamp(distance / (scroll.Size * ValueToFadeStart), 0, 1) : 0);
}
