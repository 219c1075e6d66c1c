namespace Brassfold.Cinderlot.Model;

/// <summary>A countdown that its owner advances to the next interval or restarts.</summary>
public sealed class TimerModel(TimeProvider clock) : ITimerModel
{
    /// <param name="clock">The client's clock.</param>
    /// <param name="interval">The length of one interval.</param>
    /// <param name="quantized">
    /// Whether the first interval starts at the last multiple of its length, for example at the beginning of the current hour, instead of
    /// now.
    /// </param>
    public TimerModel(TimeProvider clock, TimeSpan interval, bool quantized = false) : this(clock)
    {
        DateTime now = Now;
        Interval = interval.AtLeastZero();
        LastTime = quantized && Interval > TimeSpan.Zero ? now.AddTicks(-(now.Ticks % Interval.Ticks)) : now;
    }

    public event Action? OnUpdate;

    public TimeSpan Interval { get; private set; }

    public DateTime LastTime { get; private set; }

    public DateTime ReadyTime => LastTime + Interval;

    public TimeSpan TimeLeft => (ReadyTime - Now).AtLeastZero();

    public TimeSpan TimeElapsed => (Now - LastTime).AtLeastZero();

    public TimeSpan TimeToStart => (LastTime - Now).AtLeastZero();

    public bool IsReady => TimeElapsed > Interval;

    public bool IsActive => ReadyTime > Now;

    public int TimesReady => Interval == TimeSpan.Zero ? (IsReady ? 1 : 0) : int.CreateSaturating(TimeElapsed.Ticks / Interval.Ticks);

    public float Progress => 1 - (float)((double)TimeLeft.Ticks / Interval.Ticks);

    private DateTime Now => clock.GetUtcNow().UtcDateTime;

    public void Initialize(TimerInitializeData timerInitializeData) => Set(
        timerInitializeData.Interval.AtLeastZero(),
        new DateTime(Math.Max(0, Now.Ticks - timerInitializeData.IntervalFromLastTime.Ticks), DateTimeKind.Utc));

    public void Initialize(ITimerModel timerModel) => Set(timerModel.Interval, timerModel.LastTime);

    /// <summary>
    /// Moves the start time forward by all complete intervals that have passed. The remaining time counts towards the next interval.
    /// </summary>
    public void Shift()
    {
        if (Interval == TimeSpan.Zero) Restart();
        else Set(Interval, IsReady ? LastTime.AddTicks(TimeElapsed.Ticks / Interval.Ticks * Interval.Ticks) : LastTime);
    }

    public void Restart() => Set(Interval, Now);

    public override string ToString() => $"Interval: {Interval}; LastTime: {LastTime}";

    private void Set(TimeSpan interval, DateTime lastTime)
    {
        Interval = interval;
        LastTime = lastTime;
        OnUpdate?.Invoke();
    }
}
