namespace Cinderlot.Host.Web;

/// <summary>The state of a connection to the web API, which sends a single response and then closes.</summary>
internal sealed class WebConnection(TimeProvider time)
{
    // If a response takes longer than this, the game requests the file again.
    private static readonly TimeSpan MaxResponseTime = TimeSpan.FromSeconds(10);

    private long requested;

    /// <summary>
    /// Whether a new connection may replace this one: the client has not sent a request yet, or no longer waits for the response.
    /// </summary>
    public bool CanBeReplaced =>
        Volatile.Read(ref requested) is var since && (since == 0 || time.GetElapsedTime(since) > MaxResponseTime);

    public void StartRequest() => Volatile.Write(ref requested, time.GetTimestamp());
}
