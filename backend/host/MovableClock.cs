namespace Cinderlot.Host;

/// <summary>A clock that runs like the system's and can be put forward, so that a test need not wait for tomorrow.</summary>
public sealed class MovableClock : TimeProvider
{
    private long aheadTicks;

    public void Advance(TimeSpan step) => Interlocked.Add(ref aheadTicks, step.Ticks);

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow().AddTicks(Interlocked.Read(ref aheadTicks));
}
