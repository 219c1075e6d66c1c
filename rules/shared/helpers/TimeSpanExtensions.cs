namespace Brassfold.Cinderlot;

/// <summary>Limits the times and intervals of timers on client and server, so that they are never negative.</summary>
public static class TimeSpanExtensions
{
    public static TimeSpan AtLeastZero(this TimeSpan span) => span < TimeSpan.Zero ? TimeSpan.Zero : span;
}
