/*
 * Calls the stat formulas directly, without a battle, and compares their exact results. The
 * formulas take the summed stats of a fighter, so each test prepares a `TestFighter`, through its
 * equipment or its own stats where the defaults do not suffice. Hit chance, amount, duration and
 * action point cost are tested separately, so a failure points to one formula.
 */
using System.Globalization;

namespace Brassfold.Cinderlot.Tests.Shared;

public class FormulaTests
{
    /// <summary>
    /// The numbers are strings because an attribute cannot hold a decimal. They are parsed with the
    /// invariant culture, as a machine with a decimal comma would read them differently.
    /// </summary>
    [Theory]
    [InlineData(25, "8.682509596875")]
    [InlineData(50, "29.8798978")]
    [InlineData(75, "65.584200065625")]
    [InlineData(100, "99.4801203")]
    public void The_initial_hit_chance_is_lower_than_the_average_hit_chance_because_it_doubles_after_a_miss(int chance, string expected) =>
        Assert.Equal(decimal.Parse(expected, CultureInfo.InvariantCulture), CreatureStatsCalculator.GetCValue(chance));

    // The base amount is 4 fire power + half of 10 technic + 11.
    [Theory]
    [InlineData(Dmg_Instant, 20)]
    [InlineData(Heal_Instant, 22)]
    [InlineData(Heal_Timed, 22)]
    [InlineData(Buff, 30)]
    [InlineData(Debuff, 30)]
    [InlineData(Confusion, 20)]
    public void The_healing_and_buff_stats_of_the_caster_increase_healing_buffs_and_debuffs(EffectTypeEnum type, int amount)
    {
        var caster = new TestFighter(1);
        // Both bonuses are percentages and present in each case: 20 plus 10 percent is 22, and 20
        // plus 50 percent is 30. Damage and confusion stay at 20.
        caster.CreatureModel.Equipment.Add(0, new StatsBase([new(StatType.FirePower, 4), new(StatType.Heal, 10), new(StatType.Buff, 50)]));

        SkillEffect effect = Effect(type, amount: 11, scalesWith: StatType.Technic);

        Assert.Equal(amount, CreatureStatsCalculator.GetSkillEffectParamValue(caster.CreatureStatsSum, effect));
    }

    [Theory]
    [InlineData(StatType.Technic, 1.9, 3)]
    [InlineData(StatType.None, -0.5, -1)]
    public void The_duration_of_an_effect_depends_on_the_same_stat_as_its_amount(StatType amountStat, decimal baseLength, int turns)
    {
        var amount = new SkillEffectParams(0, amountStat, 1, 0);
        // The `Health` given here is ignored in favour of the stat of the amount. With technic, 10
        // * 0.2 + 1.9 = 3.9 gives 3. Without a stat, -0.5 gives -1, so the duration is rounded
        // down and not towards zero.
        var length = new SkillEffectParams(0, StatType.Health, 0.2m, baseLength);
        var effect = new SkillEffect("", "", default, default, Dmg_Timed, default, 0, 0, amount, length, default, default);

        Assert.Equal(turns, CreatureStatsCalculator.GetSkillEffectDuration(new TestFighter(1).CreatureStatsSum, effect));
    }

    /// <summary>
    /// Speeds of 100 and 0 reach the two limits. Zero must give the highest cost rather than an
    /// error.
    /// </summary>
    [Theory]
    [InlineData(8, 125)]
    [InlineData(100, 50)]
    [InlineData(0, 200)]
    public void The_action_point_cost_of_a_skill_decreases_with_speed_and_stays_between_50_and_200_percent(int speed, int cost)
    {
        var fighter = new TestFighter(1);
        fighter.CreatureModel.Stats.SetStat(StatType.Speed, speed);
        Assert.Equal(cost, fighter.GetSkillUseCost(SkillOf(Effect(Dmg_Instant))));
    }

    [Fact]
    public void The_hit_bonus_applies_only_to_effects_that_can_be_dodged()
    {
        TestFighter sender = new(1);
        TestFighter target = new(2) { DodgeReduce = 3 };

        // 60 + 10 accuracy + 7 bonus = 77. The target's evasion of 20 is lowered by 3, so the last
        // line subtracts 17.
        Assert.Equal(77, CreatureStatsCalculator.GetHitChance(sender.CreatureStatsSum, 60, HitChanceMath.Hit_and_dodge, 7));
        Assert.Equal(60, CreatureStatsCalculator.GetHitChance(sender.CreatureStatsSum, 60, HitChanceMath.None, 7));
        Assert.Equal(77 - 17, CreatureStatsCalculator.GetHitChance(sender, target, 60, HitChanceMath.Hit_and_dodge, 7));
    }
}
