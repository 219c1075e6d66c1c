using Brassfold.Cinderlot.ViewModel.Timer;

namespace Brassfold.Cinderlot.View.Timer;

/// <summary>Shows a countdown as text and, if the layout contains one, as a progress bar.</summary>
public sealed class TimerView : BaseBindableBehaviour
{
    private TextLabel text = null!;
    private RectTransform? progressRect = null;
    private Image? imageFill = null;
    private int lastSecond;

    [SetByCode]
    private ITimerViewModel? timerViewModel;

    public enum TimerShowType
    {
        /// <summary>Shows the time as on a clock, such as 01:30:00.</summary>
        Short,

        /// <summary>Shows the two largest units with their symbols, such as 1h 30m.</summary>
        Full,
    }

    public TimerShowType ShowType { get; set; }

    /// <summary>The symbols for days, hours, minutes and seconds. If null, those of the current language are used.</summary>
    [SetByCode]
    public string[]? LocalizedTimeSymbols { get; set; }

    public string Prefix { get; set; } = "";

    public string Postfix { get; set; } = "";

    /// <summary>The text that replaces the time when less than a second remains. If it is empty, the time remains visible.</summary>
    public string TimeLeftZero { get; set; } = "";

    public bool UpdateWhilePaused { get; set; }

    public bool HideText
    {
        get;
        set
        {
            field = value;
            if (value) text.Text = "";
        }
    }

    public TimeSpan TimeLeft => timerViewModel?.TimeLeft ?? TimeSpan.Zero;

    public void Initialize(ITimerViewModel timerViewModel)
    {
        Unbind();
        this.timerViewModel = timerViewModel;
        timerViewModel.OnUpdate += Draw;
        OnUnbind(() => timerViewModel.OnUpdate -= Draw);
        Draw();
    }

    /// <summary>Follows a timer. The text shows <paramref name="words"/>, followed by the time in white.</summary>
    public void Show(ITimerViewModel timerViewModel, string words)
    {
        Prefix = $"{words} <color=white>";
        Postfix = "</color>";
        Initialize(timerViewModel);
    }

    protected override void OnFrame()
    {
        if (timerViewModel is not { } timer) return;

        if (timer.IsReady && (UpdateWhilePaused || !timer.Paused)) timer.TimerDone();
        if (timer.Paused || !IsActiveInCanvas)
        {
            lastSecond = -1;
            return;
        }

        if (TimeLeft.Seconds != lastSecond) Draw();
        imageFill?.FillAmount = timer.Progress;
        progressRect?.SizeDelta = new(progressRect.Parent!.RectTransform.Rect.Width * Math.Clamp(timer.Progress, 0, 1), 0);
    }

    private void Draw()
    {
        TimeSpan left = TimeLeft;
        lastSecond = HideText ? -1 : left.Seconds;
        if (HideText) return;

        text.Text = TimeLeftZero != "" && left.TotalSeconds < 1 ? TimeLeftZero
            : ShowType == TimerShowType.Short ? Helper.GetTimeText(left, Prefix, Postfix)
            : Prefix + Helper.GetTimeText(LocalizedTimeSymbols ?? Helper.GetTimeSymbols(Localization), left) + Postfix;
    }
}
