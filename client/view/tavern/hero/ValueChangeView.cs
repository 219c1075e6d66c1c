namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>Shows beside a value by how much it has changed. The text remains for a second and then fades out within a second.</summary>
public sealed class ValueChangeView : BaseBindableBehaviour
{
    private const float StandingTime = 1;
    private const float FadingTime = 1;

    private SceneObject shown = null!;
    private TextLabel addedLabel = null!;
    private decimal pending;

    /// <summary>Whether changes are only added up, but not shown. This is the case while another window covers the values.</summary>
    public bool IsHeld { get; set; }

    public void Startup(IReadOnlyModelItem<decimal> difference)
    {
        Unbind();
        EmergencyDisplayStop();
        Bind(difference, change => pending += change, cached: false, invokeOnStart: false);
    }

    /// <summary>Hides the current change and discards those that were not shown yet.</summary>
    public void EmergencyDisplayStop()
    {
        Path = null;
        pending = 0;
        shown.SetActive(false);
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (pending == 0 || IsHeld) return;

        addedLabel.Text = Helper.GetArrowText(pending).TrimStart();
        shown.SetActive(true);
        pending = 0;
        Fade(0);
        Path = new ContinuesPath().Wait(StandingTime).Add(FadingTime, Fade).Add(() => shown.SetActive(false));

        void Fade(float progress) => addedLabel.Color = Color.White.WithAlpha(1 - progress);
    }
}
