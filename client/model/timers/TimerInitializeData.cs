namespace Brassfold.Cinderlot.Model;

/// <summary>
/// The timer data from the server. It contains the elapsed time instead of a start time, so the clocks of client and server can differ.
/// </summary>
public readonly record struct TimerInitializeData(TimeSpan Interval, TimeSpan IntervalFromLastTime)
{
    /// <summary>The data of a timer that ended long ago.</summary>
    public static TimerInitializeData Expired { get; } = new(TimeSpan.Zero, TimeSpan.MaxValue);

    public static implicit operator TimerInitializeData(Msg.TimerMessage message) =>
        new(new TimeSpan(message.Interval), new TimeSpan(message.IntervalFromLastTime));
}
