using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.Lib.Model.Arena;
using Cinderlot.Host;

namespace Brassfold.Cinderlot.Tests.Play;

internal static class SeasonClock
{
    /// <summary>The clock then stands shortly after one o'clock on the first day of a season of the arena.</summary>
    public static void AdvanceIntoNextSeason(this MovableClock clock, IStuff stuff)
    {
        // Stocks and tasks change on the hour or at midnight. Neither that nor a season's end may happen to fall into a test.
        TimerInterval seasons = Arena.CreateSeasonTimer(clock, stuff.GlobalVariables.Arena);
        seasons.Shift();
        clock.Advance(seasons.TimeLeft + new TimeSpan(1, 0, 10));
    }
}
