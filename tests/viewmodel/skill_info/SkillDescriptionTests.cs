using Brassfold.Cinderlot.Model.Shared.Battle;
using Brassfold.Cinderlot.ViewModel.SkillInfo;
using NSubstitute;
using ICreatureStatsSum = Brassfold.Cinderlot.Model.Stats.ICreatureStatsSum;

namespace Cinderlot.Client.ViewModel.Tests.SkillInfo;

public sealed class SkillDescriptionTests
{
    private static readonly string GameTexts = File.ReadAllText(Path.Combine(ContentLibrary.GameFolder, "texts", "LocalizationUI.csv"));

    private readonly ILocalization keysAsTexts = Substitute.For<ILocalization>();

    public SkillDescriptionTests()
    {
        keysAsTexts.GetText(default!).ReturnsForAnyArgs(call => call.ArgAt<string>(0).Replace("effectform_", ""));
        keysAsTexts.GetText_(default!, default!, default!).ReturnsForAnyArgs(call => call.ArgAt<string>(0).Replace("effectform_", ""));
    }

    public static TheoryData<EffectTypeEnum> TypesOfSkills =>
        [.. Enum.GetValues<EffectTypeEnum>().Where(type => EffectTraits.Of(type).UselessOn != UselessOn.All)];

    [Theory]
    [MemberData(nameof(TypesOfSkills))]
    public void Every_type_of_skill_effect_has_a_name_and_either_numbers_or_a_description(EffectTypeEnum type)
    {
        var none = new SkillEffectParams(0, StatType.None, 0, 0);
        var effect = new SkillEffect("", "", default, default, type, StatType.PhysicalDamage, 0, 0, none, none, default, default);
        var skill = new Skill("", effect, null, 0, "", "", default);
        var user = new SkillUser(Substitute.For<ICreatureStatsSum>());

        var builder = new SkillEffectInfoBuilder(skill, user, Substitute.For<ICreatureConstants>(), keysAsTexts);
        SkillEffectInfoViewModel shown = builder.BuildMain();

        Assert.Contains(shown.InfoRows, row => row.Label == "bar_charinfo_skillinfo_label_apcost");
        Assert.True(
            shown.InfoRows.Count > 1 != (shown.Description != ""), $"{type} needs either rows of numbers or a text that explains it");
        Assert.All(
            keysAsTexts.ReceivedCalls().Select(call => (string)call.GetArguments()[0]!),
            key => Assert.Contains($"\n{key},", GameTexts));
    }

    [Theory]
    [InlineData(EffectTypeEnum.Heal_Instant, StatType.None, "<color=#50CA73>20-26</color>")]
    [InlineData(EffectTypeEnum.Buff, StatType.Speed, "<color=#FFFF00>20-26<sprite name=\"speed\" color=\"#FFFF00\"></color>")]
    public void The_strength_of_a_skill_effect_is_shown_with_an_icon_only_if_the_effect_changes_a_stat(
        EffectTypeEnum type, StatType stat, string text)
    {
        var amount = new SkillEffectParams(0, StatType.Strength, 0, baseValue: 5);
        var effect = new SkillEffect("", "", default, default, type, stat, 0, 0, amount, amount, default, default);

        Assert.Equal(text, Helper.GetSkillEffectText(effect, 20, 26));
    }

    [Theory]
    [InlineData(68.2, 68.2, "68")]
    [InlineData(67.9, 68.2, "68")]
    [InlineData(20, 26, "20-26")]
    public void A_range_of_values_is_shown_as_one_number_if_both_ends_are_rounded_to_the_same_number(double min, double max, string text) =>
        Assert.Equal(text, new SkillFigure((decimal)min, (decimal)max).Format(value => $"{value:0}"));

    [Theory]
    [InlineData(97.6, 104, "98-100%")]
    [InlineData(104, 111, "100%")]
    public void A_hit_chance_is_never_above_100_percent(double min, double max, string text) =>
        Assert.Contains($">{text}<", SkillDescriptionProcessor.GenerateEffectValue(new((decimal)min, (decimal)max)));

    [Theory]
    [InlineData(HitChanceMath.Hit_and_dodge, "118")] // the enemy's evasion is subtracted later
    [InlineData(HitChanceMath.None, "100%")]
    public void The_hit_chance_is_shown_in_percent_only_if_the_enemy_cannot_dodge_the_effect(HitChanceMath math, string text)
    {
        var none = new SkillEffectParams(0, StatType.None, 0, 0);
        var effect = new SkillEffect(
            "", "", default, default, EffectTypeEnum.Dmg_Instant, StatType.PhysicalDamage, hitChance: 118, 0, none, none, default, math);
        var user = new SkillUser(Substitute.For<ICreatureStatsSum>());

        var builder = new SkillEffectInfoBuilder(
            new Skill("", effect, null, 0, "", "", default), user, Substitute.For<ICreatureConstants>(), keysAsTexts);

        Assert.Contains($">{text}<", builder.BuildMain().InfoRows[0].Value);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_description_of_a_serial_strike_shows_whole_numbers(bool isRecruit)
    {
        var amount = new SkillEffectParams(0, StatType.None, 0, baseValue: 27.54m);
        var effect = new SkillEffect(
            "", "", default, default, EffectTypeEnum.SerialStrike, default, hitChance: 118, 0, amount, amount, default,
            HitChanceMath.Hit_and_dodge);
        ICreatureStatsSum stats = Substitute.For<ICreatureStatsSum>();

        SkillDescriptionProcessor.GetSkillEffectDescription(effect, new SkillUser(stats, isRecruit ? stats : null), keysAsTexts);

        var actual = (object[])keysAsTexts.ReceivedCalls().Last().GetArguments()[3]!;
        Assert.Contains(">28<", (string)actual[0]);
        Assert.Contains(">118<", (string)actual[1]);
    }

    [Theory]
    [InlineData(EffectTypeEnum.Dmg_Instant, 0, 0, "")]
    [InlineData(EffectTypeEnum.Dmg_Instant, 3, 2, "5 + weaponpower × 3 + strength × 2")]
    [InlineData(EffectTypeEnum.Debuff, 0, 2, "(5 + strength × 2) × (100% + buff)")]
    [InlineData(EffectTypeEnum.Heal_Timed, 3, 0, "(5 + weaponpower × 3) × (100% + heal)")]
    [InlineData(EffectTypeEnum.Heal_Timed, 0, 0, "")]
    public void A_formula_contains_only_terms_that_are_not_zero(EffectTypeEnum type, int weaponPower, int stat, string formula)
    {
        var amount = new SkillEffectParams(weaponPower, StatType.Strength, stat, baseValue: 5);
        var effect = new SkillEffect("", "", default, default, type, default, 0, 0, amount, amount, default, default);

        Assert.Equal(formula, SkillDescriptionProcessor.GetFormuleSkillEffectParamValue(effect, keysAsTexts));
    }
}
