namespace Brassfold.Cinderlot.View.Timer;

/// <summary>Shows the remaining time of a special offer.</summary>
public sealed class TextTimerView : BaseBindableBehaviour
{
    private TextLabel text = null!;

    [SetByCode]
    private IClientSessionTimerViewModel? timer;

    public void Initialize(IClientSessionTimerViewModel clientSessionTimerViewModel) => timer = clientSessionTimerViewModel;

    protected override void OnFrame()
    {
        if (timer is null || !IsActiveInCanvas) return;

        TimeSpan left = timer.NextTickDateTime - Time.LocalNow;
        text.Text = Helper.GetTimeText(Helper.GetTimeSymbols(Localization), left.AtLeastZero());
    }
}
