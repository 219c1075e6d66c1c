using Brassfold.Cinderlot.BattleReport;
using Brassfold.Cinderlot.Lib.Storage;
using Zelkor.ZelkorLib.Data.Storage;

namespace Cinderlot.Content.Tests;

/// <summary>Plays the world's fights on the server's rules; tools/battle_report shows the whole table.</summary>
public class BalanceTests
{
    private static readonly PlannedFight[] Plans = [.. PlannedFight.Load(World.Folder)];

    [Fact]
    public Task The_fights_of_the_first_levels_are_nearly_always_won() => AssertGoalsMet(Plans.Where(plan => plan.Level <= 3), fights: 100);

    [Fact]
    public Task Every_boss_and_the_hardest_squad_of_every_location_are_a_close_thing() =>
        AssertGoalsMet(Plans.Where(plan => plan.WinGoal <= 60), fights: 500);

    [Fact]
    public async Task Every_fight_ends()
    {
        var trials = new Trials(await LoadWorld(), fights: 5);

        World.AssertNone(Plans.Where(plan => trials.AgainstMonsters(plan.SquadKey, plan.Level).Endless > 0).Select(plan => plan.SquadKey));
    }

    [Fact]
    public void The_experience_that_a_bound_key_pays_is_worth_two_or_three_first_levels()
    {
        double left = 5000;
        int levels = World.Rows("CharacterLeveling").Count(level => level["Level"] != "1" && (left -= level.Number("Xp")) >= 0);

        Assert.InRange(levels, 2, 3);
    }

    private static Task<Stuff> LoadWorld() => StuffCatalogue.LoadAsync(MemoryStorage.Load(World.CompiledFolder));

    private static async Task AssertGoalsMet(IEnumerable<PlannedFight> plans, int fights)
    {
        var trials = new Trials(await LoadWorld(), fights);

        World.AssertNone(
            from plan in plans.AsParallel()
            let score = trials.AgainstMonsters(plan.SquadKey, plan.Level)
            where !plan.IsMetBy(score)
            select $"{plan.SquadKey} should be beaten {plan.WinGoal} times in 100: {score}");
    }
}
