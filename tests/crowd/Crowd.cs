using System.Diagnostics;

namespace Cinderlot.Crowd;

/// <summary>The settings of a simulation. The seed determines the players' choices, but not the random numbers of the server.</summary>
/// <param name="Speed">
/// The simulated minutes per real minute. With 0, the clock waits for the players, so the load of the machine has no influence.
/// </param>
/// <param name="MinutesADay">
/// With speed 0, the players play for this number of minutes per day and are offline for the rest of the day. 0 means that they play all
/// day.
/// </param>
/// <param name="PercentOfUnskilled">The percentage of players who repeatedly waste their items and money.</param>
/// <param name="LastQuest">
/// With speed 0, the simulation continues until all players have completed this quest, but at most four times as long. The server's random
/// numbers make some players slower.
/// </param>
public sealed record Plan(
    int Players, int Minutes, int Seed, int PercentOfCheaters, int Speed, int MinutesADay = 0, int PercentOfUnskilled = 0,
    int? LastQuest = null);

/// <summary>Simulates many players on a new backend.</summary>
public static class Crowd
{
    private static readonly TimeSpan Beat = TimeSpan.FromMilliseconds(100);

    public static async Task<Report> PlayAsync(Plan plan)
    {
        var report = new Report(plan);
        await using var backend = new Backend(report);
        await backend.StartAsync();

        var seeds = new Random(plan.Seed);
        int cheaters = plan.Players * plan.PercentOfCheaters / 100;
        int unskilled = plan.Players * plan.PercentOfUnskilled / 100;
        Player[] players =
        [
            .. Enumerable.Range(0, plan.Players).Select(index =>
                new Player(backend, report, new Random(seeds.Next()), index < cheaters, makesMistakes: index >= plan.Players - unskilled)),
        ];

        var watch = Stopwatch.StartNew();
        await (plan.Speed == 0 ? PlayInRoundsAsync(players, backend, report) : PlayByTheClockAsync(players, backend, report));
        report.Costs = backend.DescribeCosts(watch.Elapsed);
        foreach (Player player in players) await player.LeaveAsync();
        return report;
    }

    /// <summary>Advances the clock by a minute whenever all players have finished the current one.</summary>
    internal static async Task PlayInRoundsAsync(Player[] players, Backend backend, Report report)
    {
        Plan plan = report.Plan;
        for (int minute = 1; minute <= plan.Minutes || (minute <= 4 * plan.Minutes && AnyPlayerIsBehind()); minute++)
        {
            await Task.WhenAll(players.Select(player => player.PlayUntilAsync(TimeSpan.FromMinutes(minute))));
            await backend.AdvanceAsync(TimeSpan.FromMinutes(1));
            if (plan.MinutesADay == 0 || minute % plan.MinutesADay != 0) continue;

            await Task.WhenAll(players.Select(player => player.EndDayAsync()));
            await backend.AdvanceAsync(TimeSpan.FromMinutes(TimeSpan.MinutesPerDay - plan.MinutesADay));
        }

        bool AnyPlayerIsBehind() => plan.LastQuest is { } quest && report.FinishersOf(quest) < players.Length;
    }

    private static async Task PlayByTheClockAsync(Player[] players, Backend backend, Report report)
    {
        TimeSpan length = TimeSpan.FromMinutes(report.Plan.Minutes);
        Task playing = Task.WhenAll(players.Select(async (player, index) =>
        {
            // The players log in one after the other during the first 5 % of the simulation.
            await Task.Delay(length / 20 * index / players.Length);
            await player.PlayUntilAsync(length * report.Plan.Speed);
        }));

        while (!playing.IsCompleted)
        {
            long began = Stopwatch.GetTimestamp();
            await Task.Delay(Beat);
            report.Stalls.Add((Stopwatch.GetElapsedTime(began) - Beat).TotalMilliseconds);
            if (report.Plan.Speed > 1) await backend.AdvanceAsync(Stopwatch.GetElapsedTime(began) * (report.Plan.Speed - 1));
        }

        await playing;
    }
}
