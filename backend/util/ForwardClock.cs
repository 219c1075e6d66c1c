namespace Zelkor.ZelkorLib.Util;

/// <summary>
/// A clock that never goes back. If the underlying clock is set back, this one continues at normal speed until the other has caught up.
/// </summary>
public sealed class ForwardClock(TimeProvider clock) : TimeProvider
{
    private readonly Lock turn = new();
    private DateTimeOffset last;
    private long lastTimestamp;

    public override TimeZoneInfo LocalTimeZone => clock.LocalTimeZone;

    public override long TimestampFrequency => clock.TimestampFrequency;

    public override DateTimeOffset GetUtcNow()
    {
        lock (turn)
        {
            long timestamp = clock.GetTimestamp();
            DateTimeOffset now = clock.GetUtcNow();
            if (now < last) now = last.AddTicks(Math.Max(0, clock.GetElapsedTime(lastTimestamp, timestamp).Ticks));
            lastTimestamp = timestamp;
            return last = now;
        }
    }

    public override long GetTimestamp() => clock.GetTimestamp();

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        clock.CreateTimer(callback, state, dueTime, period);
}
