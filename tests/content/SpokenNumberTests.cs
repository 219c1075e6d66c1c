using System.Collections.Concurrent;
using System.Globalization;
using System.Text.RegularExpressions;
using Brassfold.Cinderlot.BattleReport;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Shared;
using Cinderlot.ContentCompiler;
using Cinderlot.Curves;
using Data;
using Zelkor.ZelkorLib.Data.Storage;

namespace Cinderlot.Content.Tests;

/// <summary>Numbers that a text says in its own words, and that designers set elsewhere.</summary>
public sealed class SpokenNumberTests
{
    [Fact]
    public void The_toast_names_the_level_at_which_a_hero_gets_the_second_star()
    {
        var toast = World.Row("LocalizationUI", "bar_charinfo_text_needstar");
        string level = World.Rows("CharacterUniParam").Single(row => row["Index"] == "1")["MasterLevelReq"];

        Assert.Contains($" {level}", toast["English"]);
        Assert.Contains($" {level}-го", toast["Russian"]);
    }

    [Fact]
    public void The_manual_names_the_level_and_the_coins_that_a_promotion_takes()
    {
        Sheet.Row price = World.Rows("CharacterUniParam").Single();
        Sheet.Row text = World.Texts.Single(row => row["Key"] == "questitem_manual_desc");

        Assert.All((string[])["English", "Russian"], language =>
        {
            Assert.Contains(price["MasterLevelReq"], text[language]);
            Assert.Contains(price["MasterSoftCost"], text[language]);
        });
    }

    [Fact]
    public void Salvage_says_how_much_fuel_it_holds() => Assert.All(FuelSalvage.Keys, key =>
    {
        string fuel = World.Rows("ChestContent").Single(row => row["Key"] == key)["DropAmount"];
        foreach (string language in (string[])["English", "Russian"])
        {
            Assert.Equal("+" + fuel, World.Texts.Single(row => row["Key"] == key + "_yield")[language]);
            Assert.StartsWith(fuel + " ", World.Texts.Single(row => row["Key"] == key + "_desc")[language]);
        }
    });

    /// <summary>Texts tell how strong a squad must be, for a fight of the quest to be safe or for marked squads to be worth a try.</summary>
    [Fact]
    public async Task A_text_asks_for_the_squad_power_that_a_fight_takes_and_for_no_more()
    {
        const int squads = 10, fights = 200, highestLevel = 50;
        Stuff stuff = await StuffCatalogue.LoadAsync(MemoryStorage.Load(World.CompiledFolder));
        var expected = new ExpectedSquad(stuff);
        var trials = new Trials(stuff, fights);
        double[] powers =
        [
            .. from level in Enumerable.Range(1, highestLevel)
               select Enumerable.Range(0, squads).Average(number => (double)expected.Roll(level, number).Sum(hero => hero.PowerValue)),
        ];

        ConcurrentDictionary<(string Squad, int Level), int> shares = [];
        PlannedFight[] marked = [.. PlannedFight.Load(World.Folder).Where(plan => plan.Rank == "High")];

        World.AssertNone(
            from text in World.Texts.AsParallel()
            let key = Regex.Match(text["Key"], @"^quest_(\d+)_")
            where key.Success
            let asked = FindNumbers(text["English"], @"squad power (of|below) (?<number>\d+)")
            let askedInRussian = FindNumbers(text["Russian"], @"мощь отряда (ниже )?(?<number>\d+)")
            let quest = World.Quests.Single(each => $"{each.LocalID}" == key.Groups[1].Value)
            let unfit = asked.Union(askedInRussian).Where(power => !IsFair(quest, power)).ToArray()
            where unfit.Length > 0 || !asked.SequenceEqual(askedInRussian)
            select text.Error(unfit.Length == 0
                ? $"it asks for {string.Join(", ", asked)}, and in Russian for {string.Join(", ", askedInRussian)}"
                : $"{unfit[0]} fits no fight of the quest, {FindFair(quest, unfit[0])} would").Message);

        int FindFair(Quest quest, int near) =>
            powers.Select(power => 100 * (int)Math.Ceiling(power / 100)).OrderBy(power => Math.Abs(power - near))
                .FirstOrDefault(power => IsFair(quest, power));

        bool IsFair(Quest quest, int power)
        {
            int enough = Array.FindIndex(powers, each => each >= power) + 1;
            string[] lands = [.. quest.Nodes.Where(node => node.Kind == NodeTypeEnum.AddSpawn).Select(spawn => spawn.EntityKey)];
            if (enough == 0) return false;

            return quest.Nodes.Where(node => node.Kind == NodeTypeEnum.Battle).Any(node => Takes(enough, node.EntityID, 85, 95))
                || marked.Where(plan => lands.Contains(plan.Location)).GroupBy(plan => plan.Location)
                    .Any(squads => squads.All(plan => Takes(enough, plan.SquadKey, 33, 65)));
        }

        bool Takes(int level, string squad, int won, int wonBelow) =>
            ShareWon(squad, level) >= won && ShareWon(squad, Math.Max(1, level - 1)) <= wonBelow;

        int ShareWon(string squad, int level) =>
            shares.GetOrAdd((squad, level), _ => trials.AgainstMonsters(squad, level).PercentWon);

        static int[] FindNumbers(string text, string pattern) =>
            [.. Regex.Matches(text, pattern).Select(found => int.Parse(found.Groups["number"].Value, CultureInfo.InvariantCulture))];
    }

    [Fact]
    public void No_effect_lasts_longer_than_its_Russian_word_for_turns_can_count() => World.AssertNone(
        from effect in World.Rows("SkillEffects")
        where effect["LengthParam"] != "None" || decimal.Parse(effect["LengthBase"], CultureInfo.InvariantCulture) > 20
        select $"{effect["Key"]}: combat_turns_many reads \"ходов\", which fits five to twenty turns");
}
