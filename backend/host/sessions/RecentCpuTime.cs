namespace Cinderlot.Host.Sessions;

/// <summary>Measures how much CPU time was used recently. The value halves every ten seconds.</summary>
internal sealed class RecentCpuTime(TimeProvider time, TimeSpan initial = default)
{
    private static readonly TimeSpan HalfLife = TimeSpan.FromSeconds(10);

    private readonly Lock guard = new();
    private TimeSpan total = initial;
    private long since = time.GetTimestamp();

    public TimeSpan Total
    {
        get
        {
            lock (guard) return GetTotal(time.GetTimestamp());
        }
    }

    public void Add(TimeSpan used)
    {
        lock (guard)
        {
            long now = time.GetTimestamp();
            (total, since) = (GetTotal(now) + used, now);
        }
    }

    private TimeSpan GetTotal(long now) => total * Math.Pow(0.5, time.GetElapsedTime(since, now) / HalfLife);
}
