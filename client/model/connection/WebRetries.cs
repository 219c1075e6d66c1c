namespace Brassfold.Common.Model.Connection;

/// <summary>Repeats a request to the web API if it fails.</summary>
public static class WebRetries
{
    /// <summary>
    /// Sends a request until it succeeds, but at most <paramref name="retries"/> times. After <paramref name="timeout"/> milliseconds, no
    /// new attempt starts, but a running one is not interrupted.
    /// </summary>
    public static async Task<T> RequestWithRerties<T>(
        Func<Version, Task<T>> target, Version version, int retries, int timeout, TimeProvider clock)
    {
        Log.Info($"Awaiting service request with {retries} retries and {timeout}ms timeout");
        long start = clock.GetTimestamp();
        for (int tries = 1; ; tries++)
        {
            try
            {
                return await target(version);
            }
            catch (Exception failure)
            {
                Log.Info($"Service request failed with exception: {failure}");
                if (tries >= retries || clock.GetElapsedTime(start).TotalMilliseconds >= timeout) throw;
            }
        }
    }
}
