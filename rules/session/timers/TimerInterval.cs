namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>
/// Measures repeated time intervals. It raises no events: the game rules check whether an interval has ended, and then start the next one.
/// All times are in UTC.
/// </summary>
public sealed class TimerInterval
{
    /// <summary>
    /// How far a client's clock may be ahead of the server's. Without this tolerance, the server would ignore or reject a request that
    /// comes slightly too early. After a rejection, the client loses its connection.
    /// </summary>
    public static readonly TimeSpan ClientTolerance = TimeSpan.FromSeconds(5);

    private readonly TimeProvider time;

    /// <summary>Creates a timer whose first interval starts now, or earlier if the timer is quantized or must be ready.</summary>
    public TimerInterval(TimeProvider time, TimeSpan interval, bool quantized = false, bool mustBeReady = false)
        : this(time, interval, time.GetUtcNow().UtcDateTime, quantized, mustBeReady)
    {
    }

    /// <summary>
    /// Creates a timer. A quantized timer starts at a multiple of its interval, for example a daily one at midnight. With <paramref
    /// name="mustBeReady"/>, the first interval has already ended.
    /// </summary>
    public TimerInterval(TimeProvider time, TimeSpan interval, DateTime lastTime, bool quantized = false, bool mustBeReady = false)
    {
        this.time = time;
        Interval = interval;
        LastTime = lastTime;

        // The date 0 means that no interval has started yet. It cannot be moved back like other dates, because no earlier date exists.
        if (lastTime.Ticks == 0) return;

        if (quantized && Interval > TimeSpan.Zero) LastTime = LastTime.AddTicks(-(LastTime.Ticks % Interval.Ticks));
        if (mustBeReady) LastTime -= Interval;
    }

    public TimeSpan Interval { get; set => field = value.AtLeastZero(); }

    /// <summary>The start of the current interval.</summary>
    public DateTime LastTime { get; set; }

    public DateTime ReadyTime => LastTime + Interval;

    /// <summary>The time since the start of the interval. It is negative if the interval starts in the future.</summary>
    public TimeSpan IntervalFromLastTime => Now - LastTime;

    public TimeSpan TimeElapsed => IntervalFromLastTime.AtLeastZero();

    public TimeSpan TimeLeft => (ReadyTime - Now).AtLeastZero();

    public TimeSpan TimeToStart => (LastTime - Now).AtLeastZero();

    /// <summary>Whether the interval has ended.</summary>
    public bool IsReady => TimeElapsed > Interval;

    /// <summary>The number of complete intervals that have passed.</summary>
    public int TimesReady => Interval == TimeSpan.Zero ? (IsReady ? 1 : 0) : (int)Math.Min(PeriodsElapsed, int.MaxValue);

    private long PeriodsElapsed => TimeElapsed.Ticks / Interval.Ticks;

    private DateTime Now => time.GetUtcNow().UtcDateTime;

    public static implicit operator Save.V8.Timer(TimerInterval timer) => new() { LastTime = timer.LastTime.Ticks };

    public static implicit operator Save.V8.TimerWithInterval(TimerInterval timer) =>
        new() { LastTime = timer.LastTime.Ticks, Interval = timer.Interval.Ticks };

    public bool IsActive(TimeSpan addableTreshhold) => ReadyTime + addableTreshhold > Now;

    /// <summary>Skips all complete intervals that have passed. The remaining time counts for the next one.</summary>
    public void Shift()
    {
        if (Interval == TimeSpan.Zero) Restart();
        else if (IsReady) LastTime = LastTime.AddTicks(Interval.Ticks * PeriodsElapsed);
    }

    /// <summary>Starts the next interval if this one has ended or ends within <see cref="ClientTolerance"/>.</summary>
    public bool TryShift() => TryShift(ClientTolerance, out _);

    /// <summary>Skips all intervals that have ended. Returns false if there are none.</summary>
    /// <param name="tolerance">If the last interval ends within this time, it already counts as finished.</param>
    /// <param name="intervals">The number of intervals that have ended.</param>
    public bool TryShift(TimeSpan tolerance, out int intervals)
    {
        long ended = Interval == TimeSpan.Zero ? 1 : Math.Max(0, (IntervalFromLastTime + tolerance).Ticks / Interval.Ticks);
        if (Interval == TimeSpan.Zero) Restart();
        else LastTime = LastTime.AddTicks(Interval.Ticks * ended);

        intervals = (int)Math.Min(ended, int.MaxValue);
        return intervals > 0;
    }

    public void Restart() => LastTime = Now;

    /// <summary>
    /// Restores a timer whose intervals always start at multiples of their length, for example at midnight. If the saved start is between
    /// two multiples, because the system clock was corrected, it is moved without changing the number of complete intervals since then.
    /// </summary>
    internal void RestoreQuantized(DateTime lastTime)
    {
        LastTime = lastTime;
        if (Interval == TimeSpan.Zero) return;

        // The start can be a few seconds in the future, because TryShift accepts early requests.
        long now = Now.Ticks;
        long sinceStart = ((now - lastTime.Ticks) % Interval.Ticks + Interval.Ticks) % Interval.Ticks;
        LastTime = lastTime.AddTicks(sinceStart - now % Interval.Ticks);
    }

    public override string ToString() => $"Interval: {Interval}; LastTime: {LastTime}";
}
