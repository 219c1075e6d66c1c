namespace Brassfold.Cinderlot;

/// <summary>What the timers of client and server both ask of a duration.</summary>
public static class TimeSpanExtensions
{
    public static TimeSpan AtLeastZero(this TimeSpan span) => span < TimeSpan.Zero ? TimeSpan.Zero : span;
}
