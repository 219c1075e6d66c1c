using System.Diagnostics;

namespace Cinderlot.Host.Web;

/// <summary>The state of a connection to the web API, which sends a single response and then closes.</summary>
internal sealed class WebVisit
{
    // If a response takes longer than this, the game requests the file again.
    private static readonly TimeSpan LongestAnswer = TimeSpan.FromSeconds(10);

    private long asked;

    /// <summary>
    /// Whether a new connection may replace this one: the client has not sent a request yet, or no longer waits for the response.
    /// </summary>
    public bool CanBeSpared => Volatile.Read(ref asked) is var since && (since == 0 || Stopwatch.GetElapsedTime(since) > LongestAnswer);

    public void NoteRequest() => Volatile.Write(ref asked, Stopwatch.GetTimestamp());
}
