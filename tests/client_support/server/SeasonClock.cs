using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.Lib.Model.Arena;
using Brassfold.Cinderlot.Lib.Storage;
using Cinderlot.Host;

namespace Brassfold.Cinderlot.Tests.Play;

internal static class SeasonClock
{
    /// <summary>Stocks, tasks and seasons change on the hour, at midnight or every other week. None may happen to fall into a test.</summary>
    public static void AdvanceIntoNextSeason(this MovableClock clock, IStuff stuff)
    {
        TimerInterval seasons = Arena.CreateSeasonTimer(clock, stuff.GlobalVariables.Arena);
        seasons.Shift();
        clock.Advance(seasons.TimeLeft + new TimeSpan(1, 0, 10));
    }
}
