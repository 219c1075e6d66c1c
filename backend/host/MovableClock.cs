namespace Cinderlot.Host;

/// <summary>A clock that runs like the system's and can be put forward, so that a test need not wait for tomorrow.</summary>
public sealed class MovableClock : TimeProvider
{
    private long aheadTicks;
    private long stoppedAtTicks;

    public void Advance(TimeSpan step) => Interlocked.Add(ref aheadTicks, step.Ticks);

    /// <summary>From now on it only moves when it is put forward, so that it does not matter how fast the machine is.</summary>
    public void Stop() => Interlocked.CompareExchange(ref stoppedAtTicks, base.GetUtcNow().Ticks, 0);

    public override DateTimeOffset GetUtcNow()
    {
        long stoppedAt = Interlocked.Read(ref stoppedAtTicks);
        DateTimeOffset now = stoppedAt == 0 ? base.GetUtcNow() : new DateTimeOffset(stoppedAt, TimeSpan.Zero);
        return now.AddTicks(Interlocked.Read(ref aheadTicks));
    }
}
