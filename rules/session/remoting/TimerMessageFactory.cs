namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>Describes a timer by spans alone, so that the client's own clock does not matter.</summary>
public static class TimerMessageFactory
{
    public static Msg.TimerMessage Create(TimerInterval timerInterval) =>
        new(timerInterval.Interval.Ticks, timerInterval.IntervalFromLastTime.Ticks);
}
