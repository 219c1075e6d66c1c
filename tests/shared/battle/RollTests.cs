/*
 * Checks how random numbers decide hits, critical hits, repeated strikes and the targets of a
 * second effect. A `Duel` is given a script of rolls, and after its end each roll is 50. Since
 * `Step` counts the numbers drawn, a test can prove that a roll was made or left out. Some rules
 * change the chance of later casts, so these tests cast several times in one duel. The last tests
 * cover rejected skills and the memory use of the formulas.
 */
using static Brassfold.Cinderlot.Tests.Shared.ScriptedRandom;

namespace Brassfold.Cinderlot.Tests.Shared;

public class RollTests
{
    // The hit chance is that of the effect, plus 10 accuracy, minus 20 evasion.
    [Theory]
    [InlineData(60, 50, true)]
    [InlineData(60, 51, false)]
    [InlineData(10, 0, true)]
    [InlineData(9, 0, false)]
    [InlineData(109, 99, true)]
    public void An_attack_hits_if_the_random_roll_is_not_higher_than_the_hit_chance(int hit, int roll, bool lands)
    {
        // With an effect chance of 60 the total is 50, and a roll of 50 still hits. A chance of 9
        // gives -1, which even a roll of 0 misses, while 109 gives 99, the highest possible roll.
        Duel duel = new Duel(Effect(Dmg_Instant, hit: hit), roll).Cast();

        Assert.Equal(lands ? (90, 0) : (100, 1), (duel.Enemy.Health, duel.Enemy.Misses));
        Assert.All(duel.Random.Ranges, range => Assert.Equal((0, 100), range));
    }

    [Theory]
    [InlineData(55, true)]
    [InlineData(56, false)]
    public void The_hit_bonus_of_a_monster_increases_its_hit_chance(int roll, bool lands)
    {
        // The bonus raises the chance to 60 + 10 - 20 + 5 = 55. The controller is called directly,
        // because a duel creates its caster without such a bonus.
        var monster = new TestFighter(new TestCreature(1, CharacterRoleEnum.None), bonusHitChance: 5);

        HittedAndMissedCharacters<TestFighter> rolls = FightController<TestFighter>.GetFirstHittedCharacters(
            monster, [new TestFighter(2)], Effect(Dmg_Instant, hit: 60), new ScriptedRandom(roll), forceHit: false);

        Assert.Equal(lands, rolls.Hitted.Count == 1);
    }

    [Fact]
    public void An_area_skill_rolls_all_hits_before_the_critical_hits_and_the_second_effect()
    {
        Skill skill = SkillOf(Effect(Dmg_Instant, Aim.Enemies), Effect(Dmg_Instant, Aim.Enemies, amount: 1));

        // The first two rolls hit both enemies, and the next two make only the first hit critical:
        // 80 and 90 health remain. The second effect misses the first enemy and hits the other
        // critically for 2, which leaves 88. The missed enemy gets no critical roll, hence seven
        // rolls.
        Duel duel = new Duel(skill, [Hit, Hit, Critical, Plain, Miss, Hit, Critical]).Cast();

        Assert.Equal((80, 88, 7), (duel.Enemy.Health, duel.OtherEnemy.Health, duel.Random.Step));
    }

    /// <summary>
    /// Each target costs one roll to hit and, if hit, another for a critical hit. `Hitted` limits
    /// the area effect to the creature that was hit: 2 + 2 rolls. `MinimumOne` needs one hit but
    /// then reaches both enemies: 2 + 4. `Always` ignores the miss: 1 + 4.
    /// </summary>
    [Theory]
    [InlineData(SecondEffectTrigger.Hitted, Hit, 89, 100, 4)]
    [InlineData(SecondEffectTrigger.Hitted, Miss, 100, 100, 1)]
    [InlineData(SecondEffectTrigger.MinimumOne, Hit, 89, 99, 6)]
    [InlineData(SecondEffectTrigger.MinimumOne, Miss, 100, 100, 1)]
    [InlineData(SecondEffectTrigger.Always, Miss, 99, 99, 5)]
    public void The_trigger_of_a_skill_determines_the_targets_of_its_second_effect(
        SecondEffectTrigger trigger, int roll, int target, int other, int draws)
    {
        // `Roll` stops before the effects are applied, so the number of iterations can be read
        // while all are still waiting.
        Duel duel = new Duel(SkillOf(Effect(Dmg_Instant), Effect(Dmg_Instant, Aim.Enemies, amount: 1), trigger), [roll]).Roll();
        Assert.Equal(2, duel.Battle.IterationsCount); // one iteration for each effect, even if the second one has no target

        duel.Battle.ApplyAllPasses();

        Assert.Equal((target, other, draws), (duel.Enemy.Health, duel.OtherEnemy.Health, duel.Random.Step));
    }

    /// <summary>
    /// A number of 2.1 is rounded up to three strikes: 3 * (10 + 1) = 33. The second effect has its
    /// own number and is repeated within each strike: 2 * (10 + 3 * 1) = 26.
    /// </summary>
    [Theory]
    [InlineData(3, 0, 10)] // without a second effect, there is only one strike
    [InlineData(3, 1, 33)]
    [InlineData(2.1, 1, 33)]
    [InlineData(2, 3, 26)]
    public void A_serial_strike_repeats_both_effects_of_the_skill(decimal strikes, int secondStrikes, int damage)
    {
        SkillEffect? second = secondStrikes == 0 ? null : Effect(SerialStrike, amount: 1, length: secondStrikes);
        Assert.Equal(100 - damage, new Duel(SkillOf(Effect(SerialStrike, length: strikes), second)).Cast().Enemy.Health);
    }

    // The creature loses evasion in proportion to the attacker's hit chance, which is 70.
    [Theory]
    [InlineData(Dmg_Instant, false, HitChanceMath.Hit_and_dodge, 14)]
    [InlineData(Dmg_Instant, true, HitChanceMath.Hit_and_dodge, 7)]
    [InlineData(Dmg_Instant, false, HitChanceMath.None, 0)]
    [InlineData(SerialStrike, false, HitChanceMath.None, 3.5)]
    [InlineData(SerialStrike, true, HitChanceMath.Hit_and_dodge, 1.4)]
    public void A_creature_that_dodges_an_attack_loses_some_evasion(EffectTypeEnum type, bool onAll, HitChanceMath math, decimal lost)
    {
        // The full loss is 70 percent of 20 evasion, so 14. An attack on all enemies takes half of
        // it, a serial strike a quarter, and a serial strike on all a tenth. Only the serial
        // strike takes evasion even without the dodge formula.
        Duel duel = new Duel(Effect(type, onAll ? Aim.Enemies : Aim.Enemy, length: 1, math: math), Miss).Cast();
        Assert.Equal(lost, duel.Enemy.DodgeReduce);
    }

    [Fact]
    public void Each_hit_reduces_the_evasion_of_the_target_down_to_a_minimum_and_each_turn_restores_some_of_it()
    {
        var duel = new Duel(Effect(Dmg_Instant));
        // The loss stops at 12, so 8 of the 20 evasion always remain.
        Assert.Equal([2, 8, 12, 12], Repeat(4, () => duel.Cast().Enemy.DodgeReduce));

        // Each turn gives back 5, and the last step stops at 0 instead of going below it.
        Assert.Equal([7, 2, 0], Repeat(3, () =>
        {
            duel.SkipTurnOf(duel.Enemy);
            return duel.Enemy.DodgeReduce;
        }));
    }

    [Fact]
    public void After_a_miss_the_hit_chance_of_an_effect_that_cannot_be_dodged_is_doubled_until_the_effect_hits()
    {
        // For a hit chance of 50 %, the game uses a chance of 29.88 % for the first attempt, and twice this chance after a miss.
        var duel = new Duel(Effect(Dmg_Instant, hit: 50, math: HitChanceMath.None), 30, 60, 60, 59, Plain, 30);
        // The roll of 30 misses 29.88. The chance is then 59.76 and is not doubled again: both
        // rolls of 60 miss and 59 hits. The hit also uses the `Plain` roll. Afterwards 30 misses
        // again, so the chance is back at its first value.
        Assert.Equal([100, 100, 100, 90, 90], Repeat(5, () => duel.Cast().Enemy.Health));
    }

    [Fact]
    public void The_error_for_an_invalid_combination_of_targets_names_the_skill()
    {
        // Creating the duel succeeds. The combination is checked only when the skill is rolled.
        var duel = new Duel(SkillOf(Effect(Dmg_Instant), Effect(Heal_Instant, Aim.Ally)));

        Assert.Equal(
            "Error: Skill Dmg_Instant has invalid parameter values for SkillTargetEnum and TargetAmountEnum. "
            + "First effect Enemy One. Second effect Ally One",
            Assert.Throws<InvalidOperationException>(() => duel.Roll()).Message);
    }

    [Theory]
    [InlineData(7, 0, "Unknow HitChanceMath type - 7")]
    [InlineData(0, 7, "Unknown second effect trigger - 7")]
    public void A_skill_with_an_undefined_formula_or_trigger_is_rejected(int math, int trigger, string error)
    {
        // C# converts any integer to an enum without a check, so the undefined value 7 reaches the
        // code that has to refuse it.
        SkillEffect main = Effect(Dmg_Instant, math: (HitChanceMath)math), second = Effect(Dmg_Instant);
        var duel = new Duel(SkillOf(main, second, (SecondEffectTrigger)trigger));
        Assert.Equal(error, Assert.Throws<ArgumentException>(() => duel.Roll()).Message);
    }

    [Fact]
    public void Random_rolls_in_a_battle_allocate_no_memory()
    {
        TestFighter sender = new(1), target = new(2);
        SkillEffect[] effects = [Effect(Dmg_Instant), Effect(Dmg_Instant, math: HitChanceMath.None)];
        // The scripted random numbers would not work here, because they store each requested range
        // in a list and so allocate memory themselves.
        var random = new SerializableRandom(1, 0);
        Roll(10); // a first call, because it allocates memory that later calls reuse

        long before = GC.GetAllocatedBytesForCurrentThread();
        Roll(200);

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        void Roll(int times)
        {
            for (int i = 0; i < times; i++)
            {
                // The two effects alternate, so both ways of calculating a hit chance are
                // measured.
                SkillEffect effect = effects[i % 2];
                decimal chance = CreatureStatsCalculator.GetHitChance(sender, target, effect.HitChance, effect.HitChanceMath, 0);
                bool hit = FightController<TestFighter>.IsHitted(chance, random, forceHit: false);
                FightController<TestFighter>.UpdateHeroDodgeParams(sender, target, hit, effect);
                FightController<TestFighter>.IsCriticalHit(5, random);
            }
        }
    }

    /// <summary>
    /// The results are collected into an array at once, so all steps have run, in order, before the
    /// caller goes on. Tests that continue with the same duel depend on this.
    /// </summary>
    private static decimal[] Repeat(int times, Func<decimal> step) => [.. Enumerable.Range(0, times).Select(_ => step())];
}
