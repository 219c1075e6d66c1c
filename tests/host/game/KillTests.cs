using Cinderlot.Crowd;

namespace Cinderlot.Host.Tests;

public sealed class KillTests
{
    private static readonly int Kills = int.TryParse(Environment.GetEnvironmentVariable("HOST_KILLS"), out int kills) ? kills : 24;

    [Fact]
    public async Task A_host_that_is_killed_at_any_moment_loses_nothing_that_it_had_saved()
    {
        Report report = await KillTrial.PlayAsync(Kills, seed: 1);

        Assert.Empty(report.Faults.Keys);
        Assert.NotEqual(0, report.CountOf(Outcome.Lost));
    }
}
