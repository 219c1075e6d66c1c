namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>Tells beside a value by how much it has changed, stands still for a second and fades within the next.</summary>
public sealed class ValueChangeView : BaseBindableBehaviour
{
    private const float StandingTime = 1;
    private const float FadingTime = 1;

    private SceneObject shown = null!;
    private TextLabel addedLabel = null!;
    private decimal unseen;

    /// <summary>While the window is covered, changes add up. One level or one swapped item brings several of them.</summary>
    public bool IsHeld { get; set; }

    public void Startup(IReadOnlyModelItem<decimal> difference)
    {
        Unbind();
        EmergencyDisplayStop();
        Bind(difference, change => unseen += change, cached: false, invokeOnStart: false);
    }

    /// <summary>Hides what is shown, and forgets what is not shown yet.</summary>
    public void EmergencyDisplayStop()
    {
        Path = null;
        unseen = 0;
        shown.SetActive(false);
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (unseen == 0 || IsHeld) return;

        addedLabel.Text = Helper.GetArrowText(unseen).TrimStart();
        shown.SetActive(true);
        unseen = 0;
        Fade(0);
        Path = new ContinuesPath().Wait(StandingTime).Add(FadingTime, Fade).Add(() => shown.SetActive(false));

        void Fade(float progress) => addedLabel.Color = Color.White.WithAlpha(1 - progress);
    }
}
