namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>The frame around what is chosen. It dips for a moment now and then.</summary>
public sealed class AnimatedSelectionView : Behaviour
{
    // Coarse steps: each is a new picture, and a designer who thinks should not keep the machine busy.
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
