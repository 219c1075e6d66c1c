namespace Tarnel.Logging;

/// <summary>Lets some lines through each minute and counts the others, so that nobody fills a disk by asking for trouble.</summary>
public sealed class LineQuota(int perMinute, TimeProvider time)
{
    private readonly Lock counting = new();
    private long minuteBegan = time.GetTimestamp();
    private int written;
    private int leftOut;

    /// <summary>Whether to write a line.</summary>
    public bool TryTake()
    {
        lock (counting)
        {
            if (time.GetElapsedTime(minuteBegan) >= TimeSpan.FromMinutes(1)) (minuteBegan, written) = (time.GetTimestamp(), 0);
            if (written++ < perMinute) return true;

            leftOut++;
            return false;
        }
    }

    /// <summary>How many lines were not written since this was last asked.</summary>
    public int TakeLeftOut()
    {
        lock (counting)
        {
            int count = leftOut;
            leftOut = 0;
            return count;
        }
    }
}
