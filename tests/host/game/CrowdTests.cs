using Brassfold.Cinderlot.Lib.Remoting;
using Cinderlot.Crowd;

namespace Cinderlot.Host.Tests;

[TakesLong]
public sealed class CrowdTests
{
    [Fact]
    public async Task Players_can_play_for_half_an_hour_without_errors_while_others_cheat()
    {
        Report report = await Crowd.Crowd.PlayAsync(new Plan(Players: 4, Minutes: 30, Seed: 1, PercentOfCheaters: 50, Speed: 0));

        AssertNoFaults(report);
        Assert.All(
            [nameof(Calls.BattleEnd), nameof(Calls.UnloadCar), nameof(Calls.BuyHero)],
            method => Assert.NotEqual(0, report.CountOf(Outcome.Answered, method)));
        Assert.All([Outcome.CheatRejected, Outcome.Interrupted], outcome => Assert.NotEqual(0, report.CountOf(outcome)));
    }

    [Fact]
    public async Task Unskilled_players_who_waste_all_their_resources_never_get_stuck()
    {
        const int TheWrongAddress = 1484;

        Report report = await Crowd.Crowd.PlayAsync(
            new Plan(Players: 6, Minutes: 75, Seed: 1, PercentOfCheaters: 0, Speed: 0, PercentOfUnskilled: 100, LastQuest: TheWrongAddress));

        AssertNoFaults(report);
        Assert.Equal(6, report.FinishersOf(TheWrongAddress));
    }

    [Fact]
    public async Task A_player_who_plays_only_ten_minutes_a_day_gets_the_rewards_of_an_arena_season()
    {
        // At 10 minutes a day, 230 minutes take 23 days. In this time, an arena season ends while the player is offline.
        Report report = await Crowd.Crowd.PlayAsync(
            new Plan(Players: 1, Minutes: 230, Seed: 1, PercentOfCheaters: 0, Speed: 0, MinutesADay: 10));

        AssertNoFaults(report);
        Assert.NotEqual(0, report.CountEvents("gets the rewards of an arena season"));
    }

    // Unlike Assert.Empty, this does not shorten the list of faults.
    private static void AssertNoFaults(Report report) => Assert.True(report.Faults.IsEmpty, string.Join('\n', report.Faults.Keys));
}
