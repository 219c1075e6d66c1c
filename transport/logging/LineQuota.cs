namespace Tarnel.Logging;

/// <summary>
/// Limits the number of log lines per minute and counts the omitted ones, so that frequent errors cannot fill the log.
/// </summary>
public sealed class LineQuota(int perMinute, TimeProvider time)
{
    private readonly Lock counting = new();
    private long minuteBegan = time.GetTimestamp();
    private int written;
    private int omitted;

    /// <summary>Counts a new log line. Returns whether the line may be written.</summary>
    public bool TryTake()
    {
        lock (counting)
        {
            if (time.GetElapsedTime(minuteBegan) >= TimeSpan.FromMinutes(1)) (minuteBegan, written) = (time.GetTimestamp(), 0);
            if (written++ < perMinute) return true;

            omitted++;
            return false;
        }
    }

    /// <summary>Returns the number of lines omitted since the last call.</summary>
    public int TakeOmittedCount()
    {
        lock (counting)
        {
            int count = omitted;
            omitted = 0;
            return count;
        }
    }
}
