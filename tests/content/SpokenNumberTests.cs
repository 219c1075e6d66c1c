using System.Globalization;
using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Model.Quests;
using Cinderlot.ContentCompiler;
using Cinderlot.Curves;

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

    /// <summary>The notebook tells how strong the story's hardest squads are, which the curves may change. A master starts again at 1.</summary>
    [Fact]
    public void A_level_that_an_errand_asks_for_is_that_of_a_squad_in_it()
    {
        int promotion = int.Parse(World.Rows("CharacterUniParam").Single()["MasterLevelReq"], CultureInfo.InvariantCulture);
        Sheet squads = Sheet.Load(Path.Combine(World.Folder, "curves", "Squads.csv"));
        string[] levels = [.. from quest in World.Quests
                              from node in quest.Nodes
                              where node.Kind == NodeTypeEnum.Battle
                              select $"{quest.LocalID}:{squads.Rows.Single(squad => squad["Key"] == node.EntityID)["Level"]}"];

        World.AssertNone(
            from text in World.Texts
            let errand = Regex.Match(text["Key"], @"^quest_(\d+)_log_.*_longdesc$")
            where errand.Success
            from asked in Regex.Matches(
                $"{text["English"]} {text["Russian"]}",
                @"(heroes|(?<master>masters)) of level (?<level>\d+)|(герои|(?<master>мастера)) (?<level>\d+)-го уровня")
            let level = int.Parse(asked.Groups["level"].Value, CultureInfo.InvariantCulture)
                + (asked.Groups["master"].Success ? promotion - 1 : 0)
            where !levels.Contains($"{errand.Groups[1].Value}:{level}")
            select text.Error($"no squad of this quest has level {level}").Message);
    }

    [Fact]
    public void No_effect_lasts_longer_than_its_Russian_word_for_turns_can_count() => World.AssertNone(
        from effect in World.Rows("SkillEffects")
        where effect["LengthParam"] != "None" || decimal.Parse(effect["LengthBase"], CultureInfo.InvariantCulture) > 4
        select $"{effect["Key"]}: combat_turns reads \"хода\", which fits two to four turns");
}
