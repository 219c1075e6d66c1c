namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Finds the start of a period of daily or weekly tasks: 02:00 in the player's time zone, for weekly tasks on a Monday.</summary>
internal static class DailyPeriod
{
    private static readonly TimeSpan StartOfDay = TimeSpan.FromHours(2);
    private static readonly TimeSpan ZoneStep = TimeSpan.FromMinutes(15);
    private static readonly TimeSpan FarthestWest = TimeSpan.FromHours(-12);
    private static readonly TimeSpan FarthestEast = TimeSpan.FromHours(14);

    /// <returns>The start of the period in UTC.</returns>
    public static DateTime FindStart(TimeSpan period, DateTime now, DateTime localNow, DateTime? previousEnd)
    {
        // The client's clock only determines the player's time zone. The time itself comes from the server.
        long zone = (long)Math.Round((localNow - now) / ZoneStep) * ZoneStep.Ticks;
        zone = Math.Clamp(zone, FarthestWest.Ticks, FarthestEast.Ticks);

        // Tick 0 is midnight at the start of a Monday, so this also finds the Monday for weekly tasks.
        DateTime start = now.AddTicks(-((now.Ticks + zone - StartOfDay.Ticks) % period.Ticks));

        if (previousEnd is not { } end) return start;

        // If the player has changed to a time zone further east, the new day or week is shorter than usual. Further west, it is longer.
        // These differences cancel each other out, so a player cannot get more chests by changing the time zone.
        DateTime due = end.AddTicks(ToOnePeriod(StartOfDay.Ticks - end.Ticks) - ToOnePeriod(zone));
        while (start < due) start += period;
        return start;

        // Two time zones that are 24 hours apart, such as UTC-11 and UTC+13, start their days at the same moment. For daily tasks, both are
        // therefore converted to the same value: the time zone in which more people live.
        long ToOnePeriod(long ticks)
        {
            long farthest = Math.Max(FarthestWest.Ticks, (FarthestEast - period).Ticks);
            return farthest + ((ticks - farthest) % period.Ticks + period.Ticks) % period.Ticks;
        }
    }
}
