namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Finds the start of a day or week of tasks: 02:00 on the player's own clock, for a week on a Monday.</summary>
internal static class DailyPeriod
{
    private static readonly TimeSpan TurnOfTheDay = TimeSpan.FromHours(2);
    private static readonly TimeSpan ZoneStep = TimeSpan.FromMinutes(15);
    private static readonly TimeSpan FarthestWest = TimeSpan.FromHours(-12);
    private static readonly TimeSpan FarthestEast = TimeSpan.FromHours(14);

    /// <returns>A moment in UTC.</returns>
    public static DateTime FindStart(TimeSpan period, DateTime now, DateTime localNow, DateTime? previousEnd)
    {
        // The client's clock only says in which zone the player lives; what time it is, the server knows.
        long zone = (long)Math.Round((localNow - now) / ZoneStep) * ZoneStep.Ticks;
        zone = Math.Clamp(zone, FarthestWest.Ticks, FarthestEast.Ticks);

        // Tick 0 is the midnight that begins a Monday.
        DateTime start = now.AddTicks(-((now.Ticks + zone - TurnOfTheDay.Ticks) % period.Ticks));

        if (previousEnd is not { } end) return start;

        // Whoever has flown east since gets a shorter day or week, and whoever has flown west a longer one. So the shifts of all his
        // journeys come to nothing, and no changing of the zone brings more chests than days.
        DateTime due = end.AddTicks(Told(TurnOfTheDay.Ticks - end.Ticks) - Told(zone));
        while (start < due) start += period;
        return start;

        // Within a day two zones may have the same clock. Then he counts as being in the eastern one, where more people live.
        long Told(long ticks)
        {
            long farthest = Math.Max(FarthestWest.Ticks, (FarthestEast - period).Ticks);
            return farthest + ((ticks - farthest) % period.Ticks + period.Ticks) % period.Ticks;
        }
    }
}
