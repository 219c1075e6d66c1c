namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A timer that never fires: a rule asks it how often its interval has passed and shifts it on. Times are UTC.</summary>
public sealed class TimerInterval
{
    /// <summary>How far a client's countdown may run ahead of ours: to refuse what he asks for then would end his connection.</summary>
    public static readonly TimeSpan ClientTolerance = TimeSpan.FromSeconds(5);

    private readonly TimeProvider time;

    /// <summary>A timer whose first period starts now.</summary>
    public TimerInterval(TimeProvider time, TimeSpan interval, bool quantized = false, bool mustBeReady = false)
        : this(time, interval, time.GetUtcNow().UtcDateTime, quantized, mustBeReady)
    {
    }

    /// <summary>
    /// A quantized timer starts on a multiple of its interval, a daily one at midnight. One that must be ready starts a period early.
    /// </summary>
    public TimerInterval(TimeProvider time, TimeSpan interval, DateTime lastTime, bool quantized = false, bool mustBeReady = false)
    {
        this.time = time;
        Interval = interval;
        LastTime = lastTime;

        // The zero date stands for "never", and nothing lies before it.
        if (lastTime.Ticks == 0) return;

        if (quantized && Interval > TimeSpan.Zero) LastTime = LastTime.AddTicks(-(LastTime.Ticks % Interval.Ticks));
        if (mustBeReady) LastTime -= Interval;
    }

    public TimeSpan Interval { get; set => field = value.AtLeastZero(); }

    /// <summary>The start of the current period.</summary>
    public DateTime LastTime { get; set; }

    public DateTime ReadyTime => LastTime + Interval;

    /// <summary>Negative while the period has not begun.</summary>
    public TimeSpan IntervalFromLastTime => Now - LastTime;

    public TimeSpan TimeElapsed => IntervalFromLastTime.AtLeastZero();

    public TimeSpan TimeLeft => (ReadyTime - Now).AtLeastZero();

    public TimeSpan TimeToStart => (LastTime - Now).AtLeastZero();

    /// <summary>Strictly more than the interval has passed.</summary>
    public bool IsReady => TimeElapsed > Interval;

    /// <summary>How many whole intervals have passed.</summary>
    public int TimesReady => Interval == TimeSpan.Zero ? (IsReady ? 1 : 0) : (int)Math.Min(PeriodsElapsed, int.MaxValue);

    private long PeriodsElapsed => TimeElapsed.Ticks / Interval.Ticks;

    private DateTime Now => time.GetUtcNow().UtcDateTime;

    public static implicit operator Save.V8.Timer(TimerInterval timer) => new() { LastTime = timer.LastTime.Ticks };

    public static implicit operator Save.V8.TimerWithInterval(TimerInterval timer) =>
        new() { LastTime = timer.LastTime.Ticks, Interval = timer.Interval.Ticks };

    public bool IsActive(TimeSpan addableTreshhold) => ReadyTime + addableTreshhold > Now;

    /// <summary>Moves on by the whole intervals that have passed. What has run of the current one stays counted.</summary>
    public void Shift()
    {
        if (Interval == TimeSpan.Zero) Restart();
        else if (IsReady) LastTime = LastTime.AddTicks(Interval.Ticks * PeriodsElapsed);
    }

    /// <summary>Begins the next interval if a client can already think that this one has ended.</summary>
    public bool TryShift() => TryShift(ClientTolerance, out _);

    /// <summary>Moves on by the intervals that have ended; false when none has.</summary>
    /// <param name="tolerance">What the last interval may lack.</param>
    /// <param name="intervals">How many have ended.</param>
    public bool TryShift(TimeSpan tolerance, out int intervals)
    {
        long ended = Interval == TimeSpan.Zero ? 1 : Math.Max(0, (IntervalFromLastTime + tolerance).Ticks / Interval.Ticks);
        if (Interval == TimeSpan.Zero) Restart();
        else LastTime = LastTime.AddTicks(Interval.Ticks * ended);

        intervals = (int)Math.Min(ended, int.MaxValue);
        return intervals > 0;
    }

    public void Restart() => LastTime = Now;

    public override string ToString() => $"Interval: {Interval}; LastTime: {LastTime}";
}
