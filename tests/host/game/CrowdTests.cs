using Cinderlot.Crowd;

namespace Cinderlot.Host.Tests;

public sealed class CrowdTests
{
    [Fact]
    public async Task A_few_players_and_liars_play_their_first_half_hour_without_a_fault()
    {
        Report report = await Crowd.Crowd.PlayAsync(new Plan(Players: 4, Minutes: 30, Seed: 1, PercentOfLiars: 50, Speed: 0));

        Assert.Empty(report.Faults.Keys);
        Assert.All(["BattleEnd", "UnloadCar", "BuyHero"], method => Assert.NotEqual(0, report.CountOf(Outcome.Answered, method)));
        Assert.All([Outcome.LieRefused, Outcome.Cut], outcome => Assert.NotEqual(0, report.CountOf(outcome)));
    }
}
