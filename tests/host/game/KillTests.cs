using Cinderlot.Crowd;

namespace Cinderlot.Host.Tests;

[TakesLong]
public sealed class KillTests
{
    private static readonly int Kills = int.TryParse(Environment.GetEnvironmentVariable("HOST_KILLS"), out int kills) ? kills : 10;

    [Fact]
    public async Task Changes_of_an_unfinished_call_are_not_saved_when_the_host_is_killed()
    {
        Report report = await KillTest.PlayAsync(Kills, seed: 1);

        Assert.Empty(report.Faults.Keys);
        Assert.NotEqual(0, report.CountOf(Outcome.Lost));
    }
}
