namespace Brassfold.Cinderlot.View;

/// <summary>Shows a title, the remaining time of an interval, and a progress bar.</summary>
/// <remarks>The game itself does not use it.</remarks>
public sealed class TimerPanel : BaseBindableBehaviour
{
    private TextLabel titleText = null!;
    private TextLabel timerLabel = null!;
    private Image progressbarFiller = null!;

    public void StartUp(ITimmerProgressCalculator progressCalculator, string titleKey)
    {
        Bind(progressCalculator.UpdateIntervalTimeDelta, seconds => ShowTime(TimeSpan.FromSeconds(seconds)));
        Bind(progressCalculator.UpdateIntervalProgress, share => progressbarFiller.FillAmount = share);
        BindText(titleText, titleKey);
    }

    private void ShowTime(TimeSpan left) => timerLabel.Text = left.Hours == 0 ? $@"{left:mm\:ss}" : $@"{left:hh\:mm\:ss}";
}
