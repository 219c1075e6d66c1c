namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Draws a pulsing frame around the card of the selected node.</summary>
public sealed class AnimatedSelectionView : Behaviour
{
    // Change the opacity in coarse steps. Each step repaints the area of the card, so smooth steps would keep the processor busy.
    private const float Steps = 16;

    private CanvasGroup canvasGroup = null!;

    public float PulseTime { get; set; } = 0.8f;

    public Easings.Functions Easing { get; set; } = Easings.Functions.QuinticEaseOut;

    public void SetEnabled(bool enabled) => canvasGroup.Owner.SetActive(enabled);

    protected override void OnFrame()
    {
        double turn = PulseTime * Stage.Clock.Now % 2;
        canvasGroup.Alpha = MathF.Round(Easings.Interpolate(MathF.Abs((float)turn - 1), Easing) * Steps) / Steps;
    }
}
