namespace Zelkor.ZelkorLib.Util;

/// <summary>Limits how often each client can do something within a period.</summary>
public sealed class RateLimit<T>(int most, TimeSpan period, TimeProvider time) where T : notnull
{
    private readonly Dictionary<T, int> taken = [];
    private long? began;

    public bool IsUsedUpBy(T who)
    {
        lock (taken) return CountOf(who) >= most;
    }

    /// <returns>False if the client has reached the limit.</returns>
    public bool TryTake(T who)
    {
        lock (taken)
        {
            int count = CountOf(who);
            if (count >= most) return false;

            taken[who] = count + 1;
            return true;
        }
    }

    private int CountOf(T who)
    {
        // Uses the timestamp, because the system time can be set back.
        if (began is not { } start || time.GetElapsedTime(start) >= period)
        {
            taken.Clear();
            began = time.GetTimestamp();
        }

        return taken.GetValueOrDefault(who);
    }
}
