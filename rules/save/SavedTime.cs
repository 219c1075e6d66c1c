namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>Reads the times of a save, which are ticks of UTC.</summary>
internal static class SavedTime
{
    /// <summary>A time that was never set is 0, and a period taken off that must not leave the calendar.</summary>
    public static DateTime At(long ticks) => new(Math.Clamp(ticks, 0, DateTime.MaxValue.Ticks), DateTimeKind.Utc);

    public static TimerInterval Timer(Save.V8.TimerWithInterval? timer, TimeProvider clock) =>
        new(clock, TimeSpan.FromTicks(timer?.Interval ?? 0), At(timer?.LastTime ?? 0));
}
