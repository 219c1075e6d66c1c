using System.Diagnostics;

namespace Cinderlot.Host.Web;

/// <summary>One connection to the web API: it brings a single request, and ends with the answer.</summary>
internal sealed class WebVisit
{
    // So long the game waits for a file before it asks anew.
    private static readonly TimeSpan LongestAnswer = TimeSpan.FromSeconds(10);

    private long asked;

    /// <summary>Whether the place may go to a newcomer: nobody is waiting for an answer, or not any more.</summary>
    public bool CanBeSpared => Volatile.Read(ref asked) is var since && (since == 0 || Stopwatch.GetElapsedTime(since) > LongestAnswer);

    public void NoteRequest() => Volatile.Write(ref asked, Stopwatch.GetTimestamp());
}
