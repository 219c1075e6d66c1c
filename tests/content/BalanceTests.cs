using Brassfold.Cinderlot.BattleReport;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Zelkor.ZelkorLib.Data.Storage;

namespace Cinderlot.Content.Tests;

/// <summary>Fights the monster squads with the server's rules. tools/battle_report prints the results of all squads.</summary>
[TakesLong]
public class BalanceTests
{
    private static readonly PlannedFight[] Plans = [.. PlannedFight.Load(World.Folder)];

    [Fact]
    public Task The_battles_of_the_first_levels_are_won_as_often_as_the_designers_intend() =>
        AssertGoalsMet(Plans.Where(plan => plan.Level <= 3), fights: 100);

    [Fact]
    public Task The_outcome_of_battles_against_bosses_and_the_hardest_squads_is_uncertain() =>
        AssertGoalsMet(Plans.Where(plan => plan.WinGoal <= 60), fights: 500);

    [Fact]
    public Task Default_tactics_win_many_but_not_all_battles_against_squads_for_veterans() =>
        AssertGoalsMet(Plans.Where(plan => plan is { Rank: "High", Level: > 36 }), fights: 500);

    [Theory]
    [InlineData("league_copper", 30)]
    [InlineData("league_iron", 45)]
    [InlineData("league_iron", 50)] // the super leagues use the generated squads of this league, too
    public async Task Default_tactics_win_most_arena_battles_against_opponents_of_the_same_league(string league, int level)
    {
        Stuff stuff = await LoadWorld();

        Score score = new BattleSimulation(stuff, fights: 500).AgainstGeneratedSquads(stuff.Get<RatingLeagueTable>().Row(league), level);
        Assert.InRange(score.PercentWon, 60, 85);
    }

    [Fact]
    public async Task Players_who_choose_their_targets_win_most_battles_that_default_tactics_often_lose()
    {
        var simulation = new BattleSimulation(await LoadWorld(), fights: 100);
        PlannedFight[] hardest = [.. Plans.Where(plan => plan is { Rank: "High", WinGoal: <= 50 })];

        double Mean(ManualPlayer? player) => hardest.AsParallel().Average(
            plan => simulation.AgainstMonsters(plan.SquadKey, plan.Level, player).PercentWon);

        Assert.InRange(Mean(player: null), 40, 60);
        Assert.InRange(Mean(new ManualPlayer()), 70, 95);
    }

    [Fact]
    public async Task Players_who_follow_the_hint_of_a_battle_almost_always_win()
    {
        var simulation = new BattleSimulation(await LoadWorld(), fights: 100);
        PlannedFight[] battlesWithHint = [.. Plans.Where(plan => plan.Hint != "")];

        Assert.NotEmpty(battlesWithHint);
        Assert.All(battlesWithHint, plan =>
            Assert.InRange(simulation.AgainstMonsters(plan.SquadKey, plan.Level, new ManualPlayer(plan.Hint)).PercentWon, 90, 100));
    }

    [Fact]
    public void Squads_of_the_highest_threat_level_always_drop_something_better_than_salvage() => World.AssertNone(
        from plan in Plans
        where plan.Rank == "High"
        let loot = World.Rows("MonsterSquadDrop")
            .Where(drop => drop["SquadKey"] == plan.SquadKey && drop["DropType"] != "Currency").ToArray()
        where loot.Any(drop => drop["DropKey"].StartsWith("salvage")) || loot.All(drop => drop.Number("DropChance") <= 1)
        select plan.SquadKey);

    [Fact]
    public async Task Every_simulated_battle_ends()
    {
        var simulation = new BattleSimulation(await LoadWorld(), fights: 5);

        World.AssertNone(
            Plans.Where(plan => simulation.AgainstMonsters(plan.SquadKey, plan.Level).Unfinished > 0).Select(plan => plan.SquadKey));
    }

    [Fact]
    public void The_experience_for_linking_an_account_is_enough_for_two_or_three_hero_levels()
    {
        double left = 5000;
        int levels = World.Rows("CharacterLeveling").Count(level => level["Level"] != "1" && (left -= level.Number("Xp")) >= 0);

        Assert.InRange(levels, 2, 3);
    }

    [Fact]
    public void Talisman_bonuses_are_whole_percentages_because_windows_show_no_decimals() => Assert.All(
        World.Rows("TalismanBonuses"),
        row => Assert.All([row["BonusMinValue"], row["BonusMaxValue"], row["BonusQuant"]], cell => Assert.Matches(@"^\d+$", cell)));

    [Fact]
    public void A_unique_talisman_starts_with_better_bonuses_than_any_other()
    {
        string[] unique = [.. World.Rows("TalismanKeys").Where(row => row["TalismanGroup"] == "Unique").Select(row => row["Key"])];
        var first = World.Rows("TalismanBonuses").Where(row => row["TalismanLevel"] == "1")
            .ToLookup(row => unique.Contains(row["TalismanKey"]));

        Assert.True(first[true].Min(row => row.Number("BonusMinValue")) > first[false].Max(row => row.Number("BonusMaxValue")));
    }

    private static Task<Stuff> LoadWorld() => StuffCatalogue.LoadAsync(MemoryStorage.Load(World.CompiledFolder));

    private static async Task AssertGoalsMet(IEnumerable<PlannedFight> plans, int fights)
    {
        var simulation = new BattleSimulation(await LoadWorld(), fights);

        World.AssertNone(
            from plan in plans.AsParallel()
            let score = simulation.AgainstMonsters(plan.SquadKey, plan.Level)
            where !plan.IsMetBy(score)
            select $"{plan.SquadKey} should be beaten {plan.WinGoal} times in 100: {score}");
    }
}
