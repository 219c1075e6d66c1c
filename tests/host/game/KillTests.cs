using Cinderlot.Crowd;

namespace Cinderlot.Host.Tests;

public sealed class KillTests
{
    private static readonly int Kills = int.TryParse(Environment.GetEnvironmentVariable("HOST_KILLS"), out int kills) ? kills : 24;

    [Fact]
    public async Task Whoever_plays_while_the_host_is_killed_comes_back_in_each_time()
    {
        Report report = await KillTrial.PlayAsync(Kills, seed: 1);

        // A call whose answer went down with the host may have been saved or not. The trial tells that as a difference, for a person to judge.
        Assert.DoesNotContain(report.Faults.Keys, fault => !fault.StartsWith("After a crash a login shows", StringComparison.Ordinal));
        Assert.NotEqual(0, report.CountOf(Outcome.Lost));
    }
}
