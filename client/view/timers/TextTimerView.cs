namespace Brassfold.Cinderlot.View.Timer;

/// <summary>Shows the time until the next tick of a session timer.</summary>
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
