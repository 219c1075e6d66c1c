using Cinderlot.Crowd;

namespace Cinderlot.Host.Tests;

[TakesLong]
public sealed class KillTests
{
    private static readonly int Kills = int.TryParse(Environment.GetEnvironmentVariable("HOST_KILLS"), out int kills) ? kills : 10;

    [Fact]
    public async Task After_the_host_was_killed_no_player_continues_with_the_data_of_an_unfinished_call()
    {
        Report report = await KillTest.PlayAsync(Kills, seed: 1);

        Assert.Empty(report.Faults.Keys);
        Assert.NotEqual(0, report.CountOf(Outcome.Lost));
    }
}
