using System.Collections.Concurrent;
using System.Globalization;
using System.Text.RegularExpressions;
using Brassfold.Cinderlot.BattleReport;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Shared;
using Cinderlot.ContentCompiler;
using Data;
using Zelkor.ZelkorLib.Data.Storage;

namespace Cinderlot.Content.Tests;

/// <summary>Compares numbers in texts with the tables and with simulated battles.</summary>
[TakesLong]
public sealed class NumbersInTextsTests
{
    [Fact]
    public void The_text_about_the_second_star_of_a_hero_contains_the_required_level()
    {
        var toast = World.Row("LocalizationUI", "bar_charinfo_text_needstar");
        string level = World.Rows("CharacterUniParam").Single(row => row["Index"] == "1")["MasterLevelReq"];

        Assert.Contains($" {level}", toast["English"]);
        Assert.Contains($" {level}-го", toast["Russian"]);
    }

    [Fact]
    public void The_description_of_the_promotion_manual_contains_the_required_level_and_the_price()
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
    public void The_description_of_fuel_salvage_contains_its_real_amount_of_fuel() => Assert.All(FuelSalvage.Keys, key =>
    {
        string fuel = World.Rows("ChestContent").Single(row => row["Key"] == key)["DropAmount"];
        foreach (string language in (string[])["English", "Russian"])
        {
            Assert.Equal("+" + fuel, World.Texts.Single(row => row["Key"] == key + "_yield")[language]);
            Assert.StartsWith(fuel + " ", World.Texts.Single(row => row["Key"] == key + "_desc")[language]);
        }
    });

    /// <summary>
    /// The squad power that a quest text recommends must suit the difficulty of one of the quest's battles, or of all squads of the rank
    /// High in one of the quest's locations.
    /// </summary>
    [Fact]
    public async Task Every_squad_power_named_in_a_quest_text_matches_a_battle_of_that_quest()
    {
        const int squads = 10, fights = 200, highestLevel = 50, heroes = 4;
        Stuff stuff = await StuffCatalogue.LoadAsync(MemoryStorage.Load(World.CompiledFolder));
        var expected = new ExpectedSquad(stuff);
        var simulation = new BattleSimulation(stuff, fights);

        // The average power of a squad after each training step. In each step, only one hero reaches the next level, because the power
        // would otherwise increase in large jumps.
        double[] powers =
        [
            .. from step in Enumerable.Range(0, (highestLevel - 1) * heroes)
               select Enumerable.Range(0, squads)
                   .Average(number => (double)expected.Roll(1 + step / heroes, number, step % heroes).Sum(hero => hero.PowerValue)),
        ];

        ConcurrentDictionary<(string Squad, int Step), int> percentages = [];
        PlannedFight[] highSquads = [.. PlannedFight.Load(World.Folder).Where(plan => plan.Rank == "High")];

        World.AssertNone(
            from text in World.Texts.AsParallel()
            let key = Regex.Match(text["Key"], @"^quest_(\d+)_")
            where key.Success
            let englishPowers = FindNumbers(text["English"], @"squad power (of|below) (?<number>\d+(,\d{3})*)")
            let russianPowers = FindNumbers(text["Russian"], @"мощь отряда (ниже )?(?<number>\d+(\u00A0\d{3})*)")
            let quest = World.Quests.Single(each => $"{each.LocalID}" == key.Groups[1].Value)
            let wrongPowers = englishPowers.Union(russianPowers).Where(power => !MatchesAnyBattle(quest, power)).ToArray()
            where wrongPowers.Length > 0 || !englishPowers.SequenceEqual(russianPowers)
            select text.Error(wrongPowers.Length == 0
                ? $"the English text contains {string.Join(", ", englishPowers)}, the Russian one {string.Join(", ", russianPowers)}"
                : $"{wrongPowers[0]} matches no battle of the quest, {FindNearestMatch(quest, wrongPowers[0])} would").Message);

        int FindNearestMatch(Quest quest, int near) =>
            Enumerable.Range(1, (int)powers[^1] / 100).Select(hundreds => 100 * hundreds).OrderBy(power => Math.Abs(power - near))
                .FirstOrDefault(power => MatchesAnyBattle(quest, power));

        bool MatchesAnyBattle(Quest quest, int power)
        {
            string[] locations = [.. quest.Nodes.Where(node => node.Kind == NodeTypeEnum.AddSpawn).Select(spawn => spawn.EntityKey)];
            return quest.Nodes.Where(node => node.Kind == NodeTypeEnum.Battle).Any(node => MatchesSquad(power, node.EntityID, 80, 95))
                || highSquads.Where(plan => locations.Contains(plan.Location)).GroupBy(plan => plan.Location)
                    .Any(squads => squads.All(plan => MatchesSquad(power, plan.SquadKey, 33, 65)));
        }

        bool MatchesSquad(int power, string squad, int won, int wonOneLevelBelow)
        {
            int next = Array.FindIndex(powers, each => each >= power);
            if (next < heroes || PercentWonBy(squad, next - heroes) > wonOneLevelBelow) return false;

            double fraction = (power - powers[next - 1]) / (powers[next] - powers[next - 1]);
            return double.Lerp(PercentWonBy(squad, next - 1), PercentWonBy(squad, next), fraction) >= won;
        }

        int PercentWonBy(string squad, int step) => percentages.GetOrAdd(
            (squad, step), _ => simulation.AgainstMonsters(squad, 1 + step / heroes, ahead: step % heroes).PercentWon);

        static int[] FindNumbers(string text, string pattern) =>
        [
            .. from found in Regex.Matches(text, pattern)
               select int.Parse(string.Concat(found.Groups["number"].Value.Where(char.IsDigit))),
        ];
    }

    [Fact]
    public void No_effect_lasts_more_than_twenty_turns_because_the_Russian_text_does_not_fit_larger_numbers() => World.AssertNone(
        from effect in World.Rows("SkillEffects")
        where effect["LengthParam"] != "None" || decimal.Parse(effect["LengthBase"], CultureInfo.InvariantCulture) > 20
        select $"{effect["Key"]}: combat_turns_many reads \"ходов\", which fits five to twenty turns");
}
