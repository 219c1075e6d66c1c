namespace Zelkor.ZelkorLib.Util;

/// <summary>Limits how many actions each client can perform within a period.</summary>
public sealed class RateLimit<T>(int maxCount, TimeSpan period, TimeProvider time) where T : notnull
{
    private readonly Dictionary<T, int> counts = [];
    private long? began;

    public bool IsExceededBy(T client)
    {
        lock (counts) return CountOf(client) >= maxCount;
    }

    /// <returns>False if the client has reached the limit.</returns>
    public bool TryTake(T client)
    {
        lock (counts)
        {
            int count = CountOf(client);
            if (count >= maxCount) return false;

            counts[client] = count + 1;
            return true;
        }
    }

    private int CountOf(T client)
    {
        // Uses the timestamp, because the system time can be set back.
        if (began is not { } start || time.GetElapsedTime(start) >= period)
        {
            counts.Clear();
            began = time.GetTimestamp();
        }

        return counts.GetValueOrDefault(client);
    }
}
