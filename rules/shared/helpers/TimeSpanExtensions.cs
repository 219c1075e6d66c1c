namespace Brassfold.Cinderlot;

/// <summary>Helpers for the remaining times of timers on client and server.</summary>
public static class TimeSpanExtensions
{
    public static TimeSpan AtLeastZero(this TimeSpan span) => span < TimeSpan.Zero ? TimeSpan.Zero : span;
}
