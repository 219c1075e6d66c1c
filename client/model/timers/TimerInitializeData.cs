namespace Brassfold.Cinderlot.Model;

/// <summary>A timer as the server tells it: by the time that has passed, so that the two clocks need not agree.</summary>
public readonly record struct TimerInitializeData(TimeSpan Interval, TimeSpan IntervalFromLastTime)
{
    /// <summary>Of a timer that has not run within living memory.</summary>
    public static TimerInitializeData LongOver { get; } = new(TimeSpan.Zero, TimeSpan.MaxValue);

    public static implicit operator TimerInitializeData(Msg.TimerMessage message) =>
        new(new TimeSpan(message.Interval), new TimeSpan(message.IntervalFromLastTime));
}
