/*
 * Checks the course of a battle: who acts next, the stages of a turn, its end, and the errors and
 * events on the way. A turn starts with `UpdateCurrentActiveCreature`, then `FirstTurnStage` takes
 * the skill, `SecondTurnStage` the target, and `ApplyAllPasses` or `ApplyAll` carries out what was
 * rolled. `Duel` wraps these calls, but tests of a single stage call the processor themselves.
 * `Between` builds the smallest battle, with one creature on each side.
 */
namespace Brassfold.Cinderlot.Tests.Shared;

public class TurnTests
{
    [Theory]
    [InlineData(11, false, 9, true)] // the enemy has more action points
    [InlineData(10, true, 9, true)] // both have 10 points, but the enemy was sped up last
    [InlineData(10, false, 4, true)] // both have 10 points, and the enemy has the lower ID
    [InlineData(10, false, 5, false)] // if points and IDs are equal, the hero is first
    [InlineData(9, true, 1, false)]
    public void The_creature_with_the_most_action_points_acts_next_and_the_last_speed_up_decides_ties(
        int points, bool boosted, ulong id, bool enemyIsFirst)
    {
        var enemy = new TestFighter(id, points: points) { APBoostToggle = boosted };
        BattleProcessor<TestFighter> battle = Between(new TestFighter(5, points: 10), enemy);

        // Hero and enemy may have the same id, as in the fourth case, so the id alone does not
        // tell whose turn it is.
        Assert.Equal(enemyIsFirst, battle.IsEnemyTurn(battle.GetNextCreature()));
    }

    [Fact]
    public void A_creature_that_dies_at_the_beginning_of_its_turn_cannot_act()
    {
        var duel = new Duel(Effect(Dmg_Instant));
        // The damage is a negative amount, equal to the caster's full health, and is released at
        // the start of the turn, before a skill can be chosen.
        duel.Caster.WithEffect(Dmg_Timed, -100, turns: 1, EffectReleaseTime.StepStart);

        duel.Battle.UpdateCurrentActiveCreature(out bool wasDamaged);
        // The dead creature stays the active one and pays nothing for the skipped turn: its points
        // are still 10,000.
        duel.Battle.SkipTurn();

        Assert.True(wasDamaged);
        Assert.Same(duel.Caster, duel.Battle.CurrentActiveCreature);
        Assert.Equal((0, 10_000), (duel.Caster.Health, duel.Caster.ActivePoints));
    }

    [Fact]
    public void The_player_loses_if_the_last_hero_and_the_last_enemy_die_in_the_same_turn()
    {
        Skill blow = SkillOf(Effect(Dmg_Instant, amount: 100));
        // One point is enough to act before the enemy. The timed damage kills the hero only after
        // its blow has landed.
        TestFighter hero = new TestFighter(new TestCreature(1, CharacterRoleEnum.None, blow), points: 1).WithEffect(Dmg_Timed, -100);
        BattleProcessor<TestFighter> battle = Between(hero, new TestFighter(1));
        battle.UpdateCurrentActiveCreature(out _);
        battle.FirstTurnStage(blow.Key);
        // Both creatures have id 1, so the side has to be given along with the id.
        battle.SecondTurnStage(1, selectedTargetIsAlly: false);
        battle.ApplyAllPasses();

        // The entry for 7 belongs to no creature. It must be gone afterwards, which shows that
        // `GetHealthLog` empties the dictionaries before filling them.
        Dictionary<ulong, decimal> heroes = new() { [7] = 7 };
        Dictionary<ulong, decimal> enemies = [];
        battle.GetHealthLog(heroes, enemies);

        Assert.Equal((true, false), (battle.IsOver(out bool win), win));
        Assert.Equal([new(1, 0), new(1, 0)], heroes.Concat(enemies));
        Assert.Equal(
            "Inconsistent battle finalization: heroes are dead while monsters are dead",
            Assert.Throws<InvalidOperationException>(() => battle.BattleEnded(out _)).Message);
    }

    [Fact]
    public void An_attempt_to_use_an_unknown_skill_costs_no_action_points()
    {
        var duel = new Duel(Effect(Dmg_Instant));
        duel.Battle.UpdateCurrentActiveCreature(out _);

        // Keys are case-sensitive, so this one is unknown. The skill is looked up before anything
        // is paid: neither the caster's points nor the enrage total change.
        var error = Assert.Throws<InvalidOperationException>(() => duel.Battle.FirstTurnStage("dmg_instant"));

        Assert.Equal(
            "[FightCreatureModel.GetSkill] creatureModel creature_1 not contain skill with key! target key : dmg_instant", error.Message);
        Assert.Equal((10_000, 0), (duel.Caster.ActivePoints, duel.Battle.EnrageContainer.SpendedAp));
    }

    /// <summary>
    /// The first case gives the id of a living enemy but the wrong side. The messages list only the
    /// living creatures of the side that was searched.
    /// </summary>
    [Theory]
    [InlineData(3, true, "No one ally with id 3 found. All alies: 1, 2")]
    [InlineData(4, false, "No one enemy with id 4 found. All enemies: 3")] // this enemy is dead
    public void An_invalid_target_is_rejected_before_any_random_roll(ulong id, bool isAlly, string message)
    {
        var duel = new Duel(Effect(Dmg_Instant));
        duel.OtherEnemy.ChangeHealth(-100, Dmg_Instant, StatType.None, false, 0);
        duel.Battle.UpdateCurrentActiveCreature(out _);
        duel.Battle.FirstTurnStage("Dmg_Instant");

        Assert.Equal(message, Assert.Throws<ArgumentException>(() => duel.Battle.SecondTurnStage(id, isAlly)).Message);
        // A skill that needs a target cannot go on without one either. The turn is still waiting
        // for its target, as the first attempt has changed nothing that would prevent this call.
        Assert.Throws<ArgumentException>(duel.Battle.SecondTurnStageWithoutTarget);
        Assert.Equal(0, duel.Random.Step);
    }

    [Fact]
    public void The_enrage_level_depends_on_the_action_points_spent_on_previous_skills()
    {
        var step = new EnrageParams(RageEffectType.HealReduction, 100, 0.3m, "");
        var duel = new Duel(SkillOf(Effect(Dmg_Instant)), enrage: step);
        EnrageContainer enrage = duel.Battle.EnrageContainer;
        List<EnrageParams?> announced = [];
        // The handler is added after the duel was created, so only announcements from the turns
        // below are recorded.
        enrage.OnCurrentEnrageUpdate += () => announced.Add(enrage.CurrentEnrage);

        duel.Cast().SkipTurnOf(duel.Caster);
        duel.Cast();

        // At the first skill nothing has been spent yet, so no level is announced. The second
        // finds exactly 100 spent points, which is enough for the step.
        Assert.Equal([null, step], announced);
        // The two skills cost 200. The other 30 points were paid for the skipped turn and do not
        // count towards the enrage level.
        Assert.Equal((200, 10_000 - 230), (enrage.SpendedAp, duel.Caster.ActivePoints));
    }

    [Fact]
    public void Of_all_reached_enrage_steps_the_highest_one_applies()
    {
        EnrageParams[] steps = [.. new[] { 50, 50, 10, 51 }.Select(at => new EnrageParams(RageEffectType.HealReduction, at, 0, ""))];
        // A step applies as soon as its number is reached, so 50 counts and 51 does not. Of the
        // two equal steps the later one wins. `Same` is needed to tell them apart, as their
        // contents are identical.
        Assert.Same(steps[1], new EnrageContainer("", steps, 50).CurrentEnrage);
    }

    [Fact]
    public void ApplyAll_can_revive_a_dead_creature_but_ApplyAllPasses_cannot()
    {
        Skill surgery = SkillOf(Effect(Dmg_Instant, amount: 100), Effect(Heal_Instant));
        // Each way of applying needs its own duel, because applying a rolled turn uses it up.
        Duel inPasses = new Duel(surgery).Roll();
        Duel atOnce = new Duel(surgery).Roll();

        inPasses.Battle.ApplyAllPasses();
        atOnce.Battle.ApplyAll();

        Assert.Equal((0, 10), (inPasses.Enemy.Health, atOnce.Enemy.Health));
    }

    [Theory]
    [InlineData(Dmg_Instant, "Dmg_Instant, missed")]
    [InlineData(SerialStrike, "SerialStrike")]
    [InlineData(Mark, "warded, missed")]
    public void A_battle_raises_different_events_for_applied_and_absorbed_and_missed_effects(EffectTypeEnum type, string expected)
    {
        // The first enemy is missed and the second, who holds a ward, is hit. The ward absorbs the
        // mark but no damage. A serial strike raises no event for its miss, and otherwise the miss
        // is reported last.
        var duel = new Duel(Effect(type, Aim.Enemies, length: 1), ScriptedRandom.Miss, ScriptedRandom.Hit);
        duel.OtherEnemy.WithEffect(Ward);
        List<string> events = [];
        duel.Battle.OnSkillApplied += events.Add;
        duel.Battle.OnSkillWarded += () => events.Add("warded");
        duel.Battle.OnSkillMissed += () => events.Add("missed");

        duel.Cast();

        Assert.Equal(expected, events.ToStringFull());
    }

    /// <summary>
    /// A length of 0 means no strikes at all, so a caller that applies effects one by one has
    /// nothing to do.
    /// </summary>
    [Fact]
    public void A_skill_without_effects_is_complete_without_any_call_of_ApplyNext() =>
        Assert.Equal(0, new Duel(Effect(SerialStrike, length: 0)).Roll().Battle.IterationsCount);

    [Fact]
    public void In_the_tutorial_heroes_always_hit_and_enemies_cannot_kill_them()
    {
        // The hit chance is below zero, yet the attack lands. Only one number is drawn, for the
        // critical hit, because the roll to hit is left out.
        Duel byHero = new Duel(SkillOf(Effect(Dmg_Instant, amount: 500, hit: -50)), tutorial: true).Cast();
        // `Enemy` means the opponent of the caster, so here it is a hero. It keeps 1 health, and
        // the attacker makes both rolls as usual.
        Duel byEnemy = new Duel(SkillOf(Effect(Dmg_Instant, amount: 500)), tutorial: true, casterIsEnemy: true).Cast();

        Assert.Equal((0, 1), (byHero.Enemy.Health, byHero.Random.Step));
        Assert.Equal((1, 2), (byEnemy.Enemy.Health, byEnemy.Random.Step));
    }

    [Fact]
    public void The_debug_log_contains_the_rolls_of_a_turn()
    {
        Duel duel = new Duel(SkillOf(Effect(Dmg_Instant), Effect(Heal_Instant, Aim.Self, 4))).Cast();

        // The duel is its own log and collects the messages in order. Damage appears as a negative
        // value and healing as a positive one, and each change to a text or to the order fails
        // here.
        Assert.Equal(
            [
                "UpdateCurrentActiveCreature. Id 1, Current point 10000, hp 100, lastEffectAccuracy",
                "FirstEffect skillinstance key Dmg_Instant. type Dmg_Instant. value -10",
                "Second effect HitChance 50, isHitted True",
                "SecondEffect skillinstance key Heal_Instant. type Heal_Instant. value 4",
            ],
            duel.Log);
    }

    private static BattleProcessor<TestFighter> Between(TestFighter hero, TestFighter enemy) =>
        new([enemy], [hero], new ScriptedRandom(), false, new EnrageContainer("", [], 0), BattleDebugLog.Instance);
}
