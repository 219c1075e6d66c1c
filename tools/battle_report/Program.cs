using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Zelkor.ZelkorLib.Data.Storage;

namespace Brassfold.Cinderlot.BattleReport;

/// <summary>
/// Prints how often the heroes that players are expected to have win against each monster squad and against the generated squads of each
/// league.
/// </summary>
internal static class Program
{
    private const int Fights = 500;

    private static readonly int[] ArenaLevels = [5, 10, 15, 20, 25, 30, 35, 40, 45, 50];

    private static async Task<int> Main(string[] args)
    {
        string? rank = args.ElementAtOrDefault(1);
        PlannedFight[] plans = [.. PlannedFight.Load(args.FirstOrDefault() ?? "content")];
        if (rank is not null && plans.All(plan => plan.Rank != rank))
        {
            Console.Error.WriteLine(
                $"There is no rank \"{rank}\". Use one of these: {string.Join(", ", plans.Select(plan => plan.Rank).Distinct())}");
            return 2;
        }

        IStuff stuff = await StuffCatalogue.LoadAsync(MemoryStorage.Load(Path.Combine(AppContext.BaseDirectory, "GameData")));
        var simulation = new BattleSimulation(stuff, Fights);

        int missed = PrintMonsters(simulation, plans.Where(plan => rank is null || plan.Rank == rank));
        if (rank is null) PrintArena(simulation, stuff.Get<RatingLeagueTable>());
        Console.WriteLine($"\n{missed} squads miss their goal.");
        return missed == 0 ? 0 : 1;
    }

    private static int PrintMonsters(BattleSimulation simulation, IEnumerable<PlannedFight> plans)
    {
        var results = plans.AsParallel().AsOrdered()
            .Select(plan => (
                Plan: plan, Score: simulation.AgainstMonsters(plan.SquadKey, plan.Level),
                ByHand: simulation.AgainstMonsters(plan.SquadKey, plan.Level, new ManualPlayer(plan.Hint))))
            .ToList();

        Console.WriteLine($"{"location",-25}{"squad",-26}{"rank",-8} level  goal   won  by hand");
        foreach ((PlannedFight plan, Score score, Score byHand) in results)
        {
            string remark = score.Unfinished > 0 ? $"  {score.Unfinished} did not end" : plan.IsMetBy(score) ? "" : "  missed";
            if (plan.Hint != "") remark += $"  by hand: {plan.Hint}";
            string numbers = Columns([plan.Level, plan.WinGoal, score.PercentWon, byHand.PercentWon]);
            Console.WriteLine($"{plan.Location,-25}{plan.SquadKey,-26}{plan.Rank,-8}{numbers}{remark}");
        }

        return results.Count(result => !result.Plan.IsMetBy(result.Score));
    }

    private static void PrintArena(BattleSimulation simulation, IEnumerable<RatingLeagueTable> leagues)
    {
        Console.WriteLine($"\n{"won at level",-25}{Columns(ArenaLevels)}");
        foreach (RatingLeagueTable league in leagues)
        {
            var won = ArenaLevels.AsParallel().AsOrdered().Select(level => simulation.AgainstGeneratedSquads(league, level).PercentWon);
            Console.WriteLine($"{league.Key,-25}{Columns(won)}");
        }
    }

    private static string Columns(IEnumerable<int> numbers) => string.Concat(numbers.Select(number => $"{number,6}"));
}
