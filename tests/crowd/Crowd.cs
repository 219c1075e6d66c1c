using System.Diagnostics;

namespace Cinderlot.Crowd;

/// <summary>Who plays, and for how long. The seed decides the players' choices; the server rolls its own dice.</summary>
/// <param name="Speed">Minutes of play in a minute. At 0 the clock waits for the players, so the machine's load changes nothing.</param>
/// <param name="MinutesADay">After so many minutes of play at speed 0 everybody sleeps until the same hour of the next day.</param>
/// <param name="PercentOfClumsy">How many of them waste whatever they have, again and again.</param>
/// <param name="LastQuest">
/// At speed 0 they play on until all have finished it, up to four times as long: some have no luck with the server's dice.
/// </param>
public sealed record Plan(
    int Players, int Minutes, int Seed, int PercentOfLiars, int Speed, int MinutesADay = 0, int PercentOfClumsy = 0, int? LastQuest = null);

/// <summary>Lets many small players loose on a fresh backend.</summary>
public static class Crowd
{
    private static readonly TimeSpan Beat = TimeSpan.FromMilliseconds(100);

    public static async Task<Report> PlayAsync(Plan plan)
    {
        var report = new Report(plan);
        await using var backend = new Backend(report);
        await backend.StartAsync();

        var seeds = new Random(plan.Seed);
        int liars = plan.Players * plan.PercentOfLiars / 100;
        int clumsy = plan.Players * plan.PercentOfClumsy / 100;
        Player[] players =
        [
            .. Enumerable.Range(0, plan.Players).Select(index =>
                new Player(backend, report, new Random(seeds.Next()), index < liars, isClumsy: index >= plan.Players - clumsy)),
        ];

        var watch = Stopwatch.StartNew();
        await (plan.Speed == 0 ? PlayInRoundsAsync(players, backend, report) : PlayByTheClockAsync(players, backend, report));
        report.Costs = backend.DescribeCosts(watch.Elapsed);
        foreach (Player player in players) await player.LeaveAsync();
        return report;
    }

    /// <summary>Moves the clock on by a minute whenever all have played that long.</summary>
    internal static async Task PlayInRoundsAsync(Player[] players, Backend backend, Report report)
    {
        Plan plan = report.Plan;
        for (int minute = 1; minute <= plan.Minutes || (minute <= 4 * plan.Minutes && SomeoneIsBehind()); minute++)
        {
            await Task.WhenAll(players.Select(player => player.PlayUntilAsync(TimeSpan.FromMinutes(minute))));
            await backend.AdvanceAsync(TimeSpan.FromMinutes(1));
            if (plan.MinutesADay == 0 || minute % plan.MinutesADay != 0) continue;

            await Task.WhenAll(players.Select(player => player.GoToBedAsync()));
            await backend.AdvanceAsync(TimeSpan.FromMinutes(TimeSpan.MinutesPerDay - plan.MinutesADay));
        }

        bool SomeoneIsBehind() => plan.LastQuest is { } quest && report.FinishersOf(quest) < players.Length;
    }

    private static async Task PlayByTheClockAsync(Player[] players, Backend backend, Report report)
    {
        TimeSpan length = TimeSpan.FromMinutes(report.Plan.Minutes);
        Task playing = Task.WhenAll(players.Select(async (player, index) =>
        {
            // They all arrive within the first twentieth of the run.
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
