namespace Zelkor.ZelkorLib.Util;

/// <summary>Counts what each has had, where nobody gets more than so much in a given time.</summary>
public sealed class RateLimit<T>(int most, TimeSpan period, TimeProvider time) where T : notnull
{
    private readonly Dictionary<T, int> taken = [];
    private long? began;

    public bool IsUsedUpBy(T who)
    {
        lock (taken) return CountOf(who) >= most;
    }

    /// <returns>False if he has had all that he gets.</returns>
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
        // Not by the clock on the wall, which somebody may set back.
        if (began is not { } start || time.GetElapsedTime(start) >= period)
        {
            taken.Clear();
            began = time.GetTimestamp();
        }

        return taken.GetValueOrDefault(who);
    }
}
