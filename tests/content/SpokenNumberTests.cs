using System.Globalization;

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
    public void No_effect_lasts_longer_than_its_Russian_word_for_turns_can_count() => World.AssertNone(
        from effect in World.Rows("SkillEffects")
        where effect["LengthParam"] != "None" || decimal.Parse(effect["LengthBase"], CultureInfo.InvariantCulture) > 4
        select $"{effect["Key"]}: combat_turns reads \"хода\", which fits two to four turns");
}
