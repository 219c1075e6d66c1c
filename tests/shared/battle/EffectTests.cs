/*
 * Checks what skill effects do to health, stats, action points and the list of lasting effects.
 * Most tests cast one effect in a `Duel` and then read the state of the fighter it was aimed at.
 * Where duration matters, `SkipTurnOf` gives the holder a turn without any skill, so that only the
 * passing of time changes its state. The ward test applies effects directly to a fighter, without
 * hit rolls. Expected values rely on the defaults of the duel: health 100, but 10 for the ally.
 */
namespace Brassfold.Cinderlot.Tests.Shared;

public class EffectTests
{
    /// <summary>
    /// Halves are rounded to the even number: 12.5 becomes 12 and 13.5 becomes 14. The same
    /// resistance of 100 leaves a half of physical, a quarter of thermical and a fifth of chemical
    /// damage. With the huge amount, the loss is 100 because health stops at zero.
    /// </summary>
    [Theory]
    [InlineData(25, StatType.PhysicalDamage, false, 12)] // resistance halves the damage, and 12.5 is rounded to 12
    [InlineData(27, StatType.PhysicalDamage, false, 14)]
    [InlineData(25, StatType.PhysicalDamage, true, 25)] // the damage is doubled before rounding
    [InlineData(40, StatType.ThermicalDamage, false, 10)]
    [InlineData(40, StatType.ChemicalDamage, false, 8)]
    [InlineData(40, StatType.None, false, 40)]
    [InlineData(int.MaxValue, StatType.None, true, 100)] // a critical hit doubles the maximum
    [InlineData(-5, StatType.PhysicalDamage, false, 1)]
    public void Damage_depends_on_critical_hits_and_resistance_and_is_at_least_one(int amount, StatType kind, bool critical, int damage)
    {
        var duel = new Duel(
            Effect(Dmg_Instant, amount: amount, stat: kind), ScriptedRandom.Hit, critical ? ScriptedRandom.Critical : ScriptedRandom.Plain);
        // All three resistances get the same value, so the different results can come only from
        // the kind of damage.
        foreach (StatType resistance in new[] { StatType.PhysicalResistance, StatType.ThermicalResistance, StatType.ChemicalResistance })
            duel.Enemy.CreatureModel.Stats.SetStat(resistance, 100);

        Assert.Equal(100 - damage, duel.Cast().Enemy.Health);
    }

    /// <summary>
    /// A length of 2.9 counts as two turns: health goes from 10 to 7 to 4 and then stays.
    /// </summary>
    [Theory]
    [InlineData(Dmg_Timed, new[] { 10, 7, 4, 4 })]
    [InlineData(Heal_Timed, new[] { 10, 13, 16, 16 })]
    public void Damage_and_healing_over_time_keep_their_original_amount_in_each_turn(EffectTypeEnum type, int[] health)
    {
        Duel duel = new Duel(Effect(type, Aim.Ally, amount: 3, length: 2.9m)).Cast();
        // This raises the caster's fire power after the cast. If the amount were calculated again
        // in each turn, the ally would lose or gain more than 3.
        duel.Caster.CreatureModel.Equipment.Add(0, TestCreature.Item(StatType.FirePower, 50));

        foreach (int expected in health)
        {
            Assert.Equal(expected, duel.Ally.Health);
            duel.SkipTurnOf(duel.Ally);
        }
    }

    /// <summary>
    /// The first heals are worth 100, 80, 60 and 50 percent of 11, and 50 percent is the minimum.
    /// The enrage reduction is subtracted from the same percentage, not multiplied: 100 - 30 gives
    /// 7.7, and 80 - 30 already reaches the minimum of 5.5.
    /// </summary>
    [Theory]
    [InlineData(0, new[] { 11, 8.8, 6.6, 5.5, 5.5 }, 11)]
    [InlineData(0.3, new[] { 7.7, 5.5, 5.5 }, 7.7)]
    public void Repeated_healing_of_the_same_target_becomes_weaker_until_its_next_turn(decimal enrage, double[] heals, decimal afterTurn)
    {
        // The enrage step starts at 0 spent points, so it applies from the first cast.
        var duel = new Duel(SkillOf(Effect(Heal_Instant, Aim.Ally, 11)), enrage: new(RageEffectType.HealReduction, 0, enrage, ""));
        Assert.Equal(heals.Select(heal => (decimal)heal), heals.Select(_ => Heal()).ToArray());

        duel.SkipTurnOf(duel.Ally);
        Assert.Equal(afterTurn, Heal());

        decimal Heal()
        {
            decimal before = duel.Ally.Health;
            return duel.Cast().Ally.Health - before;
        }
    }

    /// <summary>
    /// The critical hit doubles 1.25 to 2.5, which is added to or taken from a strength of 10.
    /// </summary>
    [Theory]
    [InlineData(Buff, false, 12.5, 1)]
    [InlineData(Buff, true, 12.5, 2)] // on the caster itself, the effect lasts one turn longer
    [InlineData(Debuff, false, 7.5, 1)]
    [InlineData(Confusion, false, 10, 1)] // confusion has a duration, but does not change the stat
    public void A_buff_changes_a_stat_only_while_it_lasts(EffectTypeEnum type, bool onSelf, decimal strength, int turns)
    {
        var duel = new Duel(Effect(type, Aim.Ally, 1.25m, length: 1, StatType.Strength), ScriptedRandom.Hit, ScriptedRandom.Critical);
        TestFighter holder = onSelf ? duel.Caster : duel.Ally;
        // The holder is passed explicitly, because without a target the duel would choose the
        // ally, even for the cases on the caster itself.
        duel.Cast(holder);

        for (int turn = 0; turn < turns; turn++)
        {
            Assert.Equal(strength, holder.CreatureStatsSum.Strength.Value);
            duel.SkipTurnOf(holder);
        }

        Assert.Equal(10, holder.CreatureStatsSum.Strength.Value);
        Assert.Empty(holder.LastingSkillsEffects);
    }

    [Theory]
    [InlineData(Taunt)]
    [InlineData(Mark)]
    [InlineData(Ward)]
    [InlineData(Confusion)]
    public void Effects_such_as_taunts_and_wards_do_not_change_stats(EffectTypeEnum type)
    {
        Duel duel = new Duel(Effect(type, length: 1, stat: StatType.ChemicalDamage)).Cast();

        // The kind of damage is kept on the effect although its list of stats is empty, so it must
        // not be read as a change of that stat.
        var held = (MagicSkillEffectInstance)Assert.Single(duel.Enemy.LastingSkillsEffects);
        Assert.Equal((type, StatType.ChemicalDamage, 0), (held.EffectType, held.DamageType, held.Stats.Count));
    }

    [Fact]
    public void A_confused_creature_treats_its_allies_as_enemies()
    {
        Duel duel = new Duel(Effect(Confusion, length: 1)).Cast();

        // The confused creature still counts as one of its own allies. Only its former partner is
        // left as an enemy.
        Assert.Equal([duel.Caster, duel.Ally, duel.Enemy], duel.Battle.GetAllies(duel.Enemy));
        Assert.Equal([duel.OtherEnemy], duel.Battle.GetEnemies(duel.Enemy));
    }

    [Fact]
    public void A_ward_absorbs_one_harmful_effect_per_charge_but_no_damage()
    {
        // A length of 2.9 gives two charges.
        TestFighter warded = new Duel(Effect(Ward, length: 2.9m)).Cast().Enemy;

        // The order matters. Timed damage comes first and stays without using a charge, the
        // slowing and the confusion use up both charges, and the mark then finds no ward. The
        // unchanged action points show that the slowing had no effect.
        foreach (EffectTypeEnum type in new[] { Dmg_Timed, SlowedOnce, Confusion, Mark })
        {
            warded.ApplySkillEffect(SkillEffectInstanceFactory.GenerateSkillEffectInstance(
                new TestFighter(9), warded, Effect(type, length: 1), 1, false, new EnrageContainer("", [], 0)));
        }

        Assert.Equal([Dmg_Timed, Mark], warded.LastingSkillsEffects.Select(held => held.EffectType));
        Assert.Equal(0, warded.ActivePoints);
    }

    [Fact]
    public void A_cleanse_removes_only_harmful_effects()
    {
        var duel = new Duel(Effect(Cleanse, Aim.Ally));
        foreach (EffectTypeEnum type in BattleHelper.TimedEffects)
            duel.Ally.WithEffect(type);

        duel.Cast();

        Assert.Equal([Buff, Heal_Timed, Taunt, Ward], duel.Ally.LastingSkillsEffects.Select(held => held.EffectType));
        // Changes of stats are kept in a collection of their own, from which the debuff must
        // disappear as well.
        Assert.Equal(Buff, Assert.Single(duel.Ally.Buffs.Buffs).EffectType);
    }

    /// <summary>
    /// The losses are 10, 7.5, 5, 4 and 4, so each slowing is weaker by a quarter of the full
    /// amount until 40 percent is reached.
    /// </summary>
    [Fact]
    public void Each_further_slowing_of_a_target_is_weaker_until_the_target_uses_a_skill()
    {
        var duel = new Duel(Effect(SlowedOnce));
        duel.Enemy.APBoostToggle = true;
        // Using a skill clears the caster's own resistance to slowing, which is why it starts at
        // 0.5 here and must be 0 at the end.
        duel.Caster.SlowResistance = 0.5m;

        foreach (decimal points in new[] { -10, -17.5m, -22.5m, -26.5m, -30.5m })
            Assert.Equal(points, duel.Cast().Enemy.ActivePoints);

        Assert.True(duel.Enemy.APBoostToggle);
        Assert.Equal(0, duel.Caster.SlowResistance);
    }

    /// <summary>
    /// The amount of 6.5 is cut to 6. The toggle that decides ties lasts only until the ally has
    /// had its turn.
    /// </summary>
    [Fact]
    public void A_speed_up_adds_whole_action_points_and_decides_who_acts_first_if_points_are_equal()
    {
        Duel duel = new Duel(Effect(SpeededOnce, Aim.Ally, 6.5m)).Cast();
        Assert.Equal((6, true), (duel.Ally.ActivePoints, duel.Ally.APBoostToggle));

        duel.SkipTurnOf(duel.Ally);
        Assert.False(duel.Ally.APBoostToggle);
    }

    [Fact]
    public void Only_lasting_effects_can_be_restored_from_a_saved_battle()
    {
        Assert.Throws<KeyNotFoundException>(() => new TestFighter(1).WithEffect(SlowedOnce));
        Assert.Throws<KeyNotFoundException>(() => new Duel(Effect(Missed)).Cast());
    }
}
