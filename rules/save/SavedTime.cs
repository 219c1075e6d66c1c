namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>Converts the points in time of a player record, which are UTC ticks, to dates.</summary>
internal static class SavedTime
{
    /// <summary>
    /// Converts ticks to a date. Invalid ticks are limited to the valid range, because a record contains 0 if a time was never set, and
    /// subtracting a duration from 0 gives a negative number.
    /// </summary>
    public static DateTime At(long ticks) => new(Math.Clamp(ticks, 0, DateTime.MaxValue.Ticks), DateTimeKind.Utc);

    public static TimerInterval Timer(Save.V8.TimerWithInterval? timer, TimeProvider clock) =>
        new(clock, TimeSpan.FromTicks(timer?.Interval ?? 0), At(timer?.LastTime ?? 0));
}
