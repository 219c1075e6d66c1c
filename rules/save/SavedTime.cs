namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>Reads the points in time of a record, which are UTC ticks.</summary>
internal static class SavedTime
{
    /// <summary>
    /// Never fails. A record contains 0 if a time was never set, and subtracting a duration from it would give an invalid date.
    /// </summary>
    public static DateTime At(long ticks) => new(Math.Clamp(ticks, 0, DateTime.MaxValue.Ticks), DateTimeKind.Utc);

    public static TimerInterval Timer(Save.V8.TimerWithInterval? timer, TimeProvider clock) =>
        new(clock, TimeSpan.FromTicks(timer?.Interval ?? 0), At(timer?.LastTime ?? 0));
}
