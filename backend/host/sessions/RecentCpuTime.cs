using System.Diagnostics;

namespace Cinderlot.Host.Sessions;

/// <summary>Measures how much CPU time was used recently. The value halves every ten seconds.</summary>
internal sealed class RecentCpuTime(TimeSpan initial = default)
{
    private static readonly TimeSpan HalfLife = TimeSpan.FromSeconds(10);

    private readonly Lock guard = new();
    private TimeSpan total = initial;
    private long since = Stopwatch.GetTimestamp();

    public TimeSpan Total
    {
        get
        {
            lock (guard) return GetTotal(Stopwatch.GetTimestamp());
        }
    }

    public void Add(TimeSpan time)
    {
        lock (guard)
        {
            long now = Stopwatch.GetTimestamp();
            (total, since) = (GetTotal(now) + time, now);
        }
    }

    private TimeSpan GetTotal(long now) => total * Math.Pow(0.5, Stopwatch.GetElapsedTime(since, now) / HalfLife);
}
