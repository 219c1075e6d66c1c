namespace Cinderlot.Host;

/// <summary>The system's clock, which tests can move forward instead of waiting.</summary>
public sealed class MovableClock : TimeProvider
{
    private long offsetTicks;
    private long stoppedAtTicks;

    public void Advance(TimeSpan step) => Interlocked.Add(ref offsetTicks, step.Ticks);

    /// <summary>
    /// Stops the date and time. They then change only when <see cref="Advance"/> is called, so that tests do not depend on the speed of the
    /// machine. Timestamps, which some time limits use, continue.
    /// </summary>
    public void Stop() => Interlocked.CompareExchange(ref stoppedAtTicks, base.GetUtcNow().Ticks, 0);

    public override DateTimeOffset GetUtcNow()
    {
        long stoppedAt = Interlocked.Read(ref stoppedAtTicks);
        DateTimeOffset now = stoppedAt == 0 ? base.GetUtcNow() : new DateTimeOffset(stoppedAt, TimeSpan.Zero);
        return now.AddTicks(Interlocked.Read(ref offsetTicks));
    }
}
