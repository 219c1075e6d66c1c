namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Finds the start of a day or week of tasks: 02:00 on the player's own clock, for a week on a Monday.</summary>
internal static class DailyPeriod
{
    private static readonly TimeSpan TurnOfTheDay = TimeSpan.FromHours(2);
    private static readonly TimeSpan ZoneStep = TimeSpan.FromMinutes(15);
    private static readonly TimeSpan FarthestWest = TimeSpan.FromHours(-12);
    private static readonly TimeSpan FarthestEast = TimeSpan.FromHours(14);
    private static readonly TimeSpan SummerTimeShift = TimeSpan.FromHours(1);

    /// <returns>A moment in UTC.</returns>
    public static DateTime FindStart(TimeSpan period, DateTime now, DateTime localNow, DateTime? previousEnd)
    {
        // The client's clock only says in which zone the player lives; what time it is, the server knows.
        long zone = (long)Math.Round((localNow - now) / ZoneStep) * ZoneStep.Ticks;
        zone = Math.Clamp(zone, FarthestWest.Ticks, FarthestEast.Ticks);

        // Tick 0 is the midnight that begins a Monday.
        DateTime start = now.AddTicks(-((now.Ticks + zone - TurnOfTheDay.Ticks) % period.Ticks));

        // A player who changes his zone must not get the same hours, and their chests, twice.
        return start < previousEnd - SummerTimeShift ? start + period : start;
    }
}
