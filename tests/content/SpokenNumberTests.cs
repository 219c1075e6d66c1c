using System.Globalization;
using System.Text.RegularExpressions;
using Brassfold.Cinderlot.BattleReport;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Model.Quests;
using Cinderlot.ContentCompiler;
using Cinderlot.Curves;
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
        Assert.Contains($" {level}-м", toast["Russian"]);
    }

    [Fact]
    public void The_manual_names_the_level_and_the_coins_that_a_promotion_takes()
    {
        Sheet.Row price = World.Rows("CharacterUniParam").Single(), text = World.Texts.Single(row => row["Key"] == "questitem_manual_desc");

        Assert.All((string[])["English", "Russian"], language =>
        {
            Assert.Contains(price["MasterLevelReq"], text[language]);
            Assert.Contains(price["MasterSoftCost"], text[language]);
        });
    }

    /// <summary>Texts tell how strong a squad must be for the story's hardest fights, which the curves may change.</summary>
    [Fact]
    public async Task A_squad_power_that_a_text_asks_for_is_about_that_of_the_heroes_for_whom_a_fight_there_is_meant()
    {
        const double tolerance = 0.15;
        const int squads = 20;
        var expected = new ExpectedSquad(await StuffCatalogue.LoadAsync(MemoryStorage.Load(World.CompiledFolder)), new(0));
        PlannedFight[] plans = [.. PlannedFight.Load(World.Folder)];
        Dictionary<string, double[]> powers = World.Quests.ToDictionary(
            quest => $"{quest.LocalID}",
            quest => quest.Nodes.Where(node => node.Kind == NodeTypeEnum.Battle)
                .Select(node => plans.Single(plan => plan.SquadKey == node.EntityID).Level)
                .Distinct()
                .Select(level => Enumerable.Range(0, squads).Average(_ => (double)expected.Roll(level).Sum(hero => hero.PowerValue)))
                .ToArray());

        World.AssertNone(
            from text in World.Texts
            let quest = Regex.Match(text["Key"], @"^quest_(\d+)_")
            where quest.Success
            let asked = FindNumber(text["English"], @"squad power (of|below) (?<number>\d+)")
            let askedInRussian = FindNumber(text["Russian"], @"мощь отряда (ниже )?(?<number>\d+)")
            where asked != askedInRussian
                || asked is { } power && !powers[quest.Groups[1].Value].Any(fair => Math.Abs(power / fair - 1) <= tolerance)
            select text.Error($"{asked} and {askedInRussian}, but {string.Join(", ", powers[quest.Groups[1].Value])} are expected").Message);

        static int? FindNumber(string text, string pattern) => Regex.Match(text, pattern) is { Success: true } found
            ? int.Parse(found.Groups["number"].Value, CultureInfo.InvariantCulture)
            : null;
    }

    [Fact]
    public void No_effect_lasts_longer_than_its_Russian_word_for_turns_can_count() => World.AssertNone(
        from effect in World.Rows("SkillEffects")
        where effect["LengthParam"] != "None" || decimal.Parse(effect["LengthBase"], CultureInfo.InvariantCulture) > 4
        select $"{effect["Key"]}: combat_turns reads \"хода\", which fits two to four turns");
}
