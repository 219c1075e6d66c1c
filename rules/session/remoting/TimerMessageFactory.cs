namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>Describes a timer by durations instead of dates, so that the client's clock does not matter.</summary>
public static class TimerMessageFactory
{
    public static Msg.TimerMessage Create(TimerInterval timerInterval) =>
        new(timerInterval.Interval.Ticks, timerInterval.IntervalFromLastTime.Ticks);
}
