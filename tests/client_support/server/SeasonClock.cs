using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.Lib.Model.Arena;
using Cinderlot.Host;

namespace Brassfold.Cinderlot.Tests.Play;

internal static class SeasonClock
{
    /// <summary>Moves the clock to shortly after one o'clock on the first day of the next arena season.</summary>
    public static void AdvanceIntoNextSeason(this MovableClock clock, IStuff stuff)
    {
        // Daily offers change at midnight, and the arena shop at midnight and noon. Shortly after one o'clock on the first day of a season,
        // no such change and no end of a season happens during a test, unless the test moves the clock.
        TimerInterval seasons = Arena.CreateSeasonTimer(clock, stuff.GlobalVariables.Arena);
        seasons.Shift();
        clock.Advance(seasons.TimeLeft + new TimeSpan(1, 0, 10));
    }
}
