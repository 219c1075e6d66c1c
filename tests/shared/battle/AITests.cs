/*
 * Checks which target a creature's AI rule picks and which reported turns could have come from
 * such rules. Most tests build one skill and one rule, change the three fighters in `others`, and
 * compare the ids found by `PossibleTargets` with a string. That helper runs the rule many times,
 * because a single decision shows only one of several allowed targets. Two tests use `AIChoices`
 * instead, which receives a finished turn and accepts or refuses it. Rules with a delay keep state
 * between turns, so the order of calls on one `mind` or `choices` object matters.
 */
using static Brassfold.Cinderlot.Model.CharacterRoleEnum;

namespace Brassfold.Cinderlot.Tests.Shared;

public class AITests
{
    private static readonly Skill Strike = SkillOf(Effect(Dmg_Instant));

    /// <summary>
    /// Tests add effects to these fighters. xUnit creates a new instance of the class for each test
    /// case, so no effect leaks into the next case as long as this field is not static.
    /// </summary>
    private readonly TestFighter[] others = [new(1, 50, Healer), new(2, 25, Defender), new(3, 10, CharacterRoleEnum.None)];

    /// <summary>
    /// A negative limit is a maximum and a positive one a minimum, both inclusive: health 10 passes
    /// -0.1 but not -0.09. Without roles, only the extreme fighter remains: -0.3 gives 3, although
    /// 2 with health 25 also qualifies, and 0.25 gives 1. `None` as the sole role admits everybody,
    /// but next to `Healer` it stands only for fighters without a role.
    /// </summary>
    [Theory]
    [InlineData(-0.3f, new CharacterRoleEnum[0], "3")]
    [InlineData(-0.1f, new[] { CharacterRoleEnum.None }, "3")]
    [InlineData(-0.09f, new CharacterRoleEnum[0], "")]
    [InlineData(0.25f, new CharacterRoleEnum[0], "1")]
    [InlineData(0.25f, new[] { Defender, Healer }, "2")]
    [InlineData(-0.3f, new[] { Healer, Defender }, "2")]
    [InlineData(0, new[] { CharacterRoleEnum.None }, "1, 2, 3")]
    [InlineData(0, new[] { CharacterRoleEnum.None, Healer }, "1, 3")]
    [InlineData(0, new[] { Boss }, "")]
    public void The_AI_chooses_targets_by_health_and_role(float health, CharacterRoleEnum[] roles, string targets) =>
        Assert.Equal(targets, PossibleTargets(Strike, Rule(Strike, health: health, roles: roles)));

    /// <summary>
    /// In the last case fighter 1 is confused but fighter 2 is not, so the restriction holds and
    /// both stay targets. In the second case the only taunting fighter is confused, which frees the
    /// choice completely.
    /// </summary>
    [Theory]
    [InlineData(new[] { Taunt }, new EffectTypeEnum[0], "1")]
    [InlineData(new[] { Taunt, Confusion }, new EffectTypeEnum[0], "1, 2, 3")]
    [InlineData(new[] { Taunt, Confusion }, new[] { Mark }, "1, 2")]
    public void An_attack_on_a_single_enemy_must_target_taunting_or_marked_enemies_unless_all_of_them_are_confused(
        EffectTypeEnum[] onFirst, EffectTypeEnum[] onSecond, string targets)
    {
        Array.ForEach(onFirst, type => others[0].WithEffect(type));
        Array.ForEach(onSecond, type => others[1].WithEffect(type));
        Assert.Equal(targets, PossibleTargets(Strike, Rule(Strike)));
    }

    /// <summary>
    /// One holder is enough to rule out a skill for all allies, hence the empty result for `Ward`.
    /// `Mark` counts as a repetition of `Taunt`, and allowing repeated buffs does not change that.
    /// </summary>
    [Theory]
    [InlineData(Buff, Buff, false, false, "2, 3")]
    [InlineData(Buff, Buff, false, true, "1, 2, 3")]
    [InlineData(Ward, Ward, true, false, "")]
    [InlineData(Ward, Ward, true, true, "1, 2, 3")]
    [InlineData(Debuff, Buff, false, false, "1, 2, 3")] // the target has another effect, so the AI may use this one
    [InlineData(Mark, Taunt, false, true, "2, 3")]
    [InlineData(Confusion, Confusion, false, false, "2, 3")]
    [InlineData(SpeededOnce, Buff, false, false, "1, 2, 3")]
    public void The_AI_does_not_repeat_an_effect_that_the_target_already_has(
        EffectTypeEnum cast, EffectTypeEnum held, bool onAll, bool repeats, string targets)
    {
        others[0].WithEffect(held);
        Skill skill = SkillOf(Effect(cast, onAll ? Aim.Allies : Aim.Ally));
        Assert.Equal(targets, PossibleTargets(skill, Rule(skill, repeatsBuffs: repeats)));
    }

    /// <summary>
    /// The sender has id 9 and is not in the lists that `PossibleTargets` passes, so the result
    /// shows that a skill for the caster itself ignores the effects on others.
    /// </summary>
    [Fact]
    public void A_creature_can_use_a_skill_on_itself_even_if_all_others_already_have_its_effect()
    {
        Array.ForEach(others, other => other.WithEffect(Buff));
        Skill skill = SkillOf(Effect(Buff, Aim.Self));
        Assert.Equal("9", PossibleTargets(skill, Rule(skill)));
    }

    /// <summary>
    /// With two of three confused, even those two remain possible targets, because the skill also
    /// deals damage. Only when nobody is left to confuse is the whole skill dropped.
    /// </summary>
    [Theory]
    [InlineData(2, "1, 2, 3")]
    [InlineData(3, "")]
    public void The_AI_uses_a_confusing_skill_only_if_at_least_one_enemy_is_not_confused_yet(int confused, string targets)
    {
        Array.ForEach(others[..confused], other => other.WithEffect(Confusion));
        Skill skill = SkillOf(Effect(Dmg_Instant), Effect(Confusion));
        Assert.Equal(targets, PossibleTargets(skill, Rule(skill)));
    }

    /// <summary>
    /// The comparison is strict: three enemies are more than 2, but not more than 3. No enemy is a
    /// `Boss`, so the first case also shows that roles do not limit an area skill.
    /// </summary>
    [Theory]
    [InlineData(2, "1, 2, 3")]
    [InlineData(3, "")]
    public void The_AI_uses_an_area_skill_only_against_more_targets_than_the_number_in_its_rule(int moreThan, string targets)
    {
        Skill volley = SkillOf(Effect(Dmg_Instant, Aim.Enemies));
        Assert.Equal(targets, PossibleTargets(volley, Rule(volley, moreThan: moreThan, roles: [Boss])));
    }

    [Fact]
    public void The_AI_skips_a_delayed_rule_for_a_random_number_of_turns()
    {
        Skill poison = SkillOf(Effect(Dmg_Timed));
        var sender = new TestFighter(new TestCreature(9, Boss, Strike, poison));
        var mind = AICellsContainer.Create(
            [Rule(Strike, priority: 2, health: 0.1f), Rule(poison, priority: 1, health: -0.3f, delay: (1, 2))], sender.GetSkill);
        // The first delay is 2: turns one and three count, and poison follows in turn four. The
        // next delay is 1, so turn five is a strike and turn six poison again, after which the
        // third number is drawn.
        var random = new ScriptedRandom(2, 1, 1);
        TestFighter[] healthy = [others[0]];

        // In the second turn, the only enemy has too much health for the poison's rule. This turn therefore does not count towards the
        // poison's delay.
        Skill[] used = [.. new[] { others, healthy, others, others, others, others }
            .Select(enemies => ((UseSkillToTargetAIDecision)mind.ProcessAllCells(sender, [sender], enemies, random)).Skill)];

        Assert.Equal([Strike, Strike, Strike, poison, Strike, poison], used);
        // The upper bound of a draw is exclusive, so a delay of one or two turns asks for (1, 3).
        // There is one draw at the start and one after each use of poison. Choosing the targets
        // takes no random number here.
        Assert.Equal([(1, 3), (1, 3), (1, 3)], random.Ranges);
    }

    /// <summary>A is an attack with a delay of one or two turns. B has a lower priority and no delay.</summary>
    [Theory]
    [InlineData("BA", true)]
    [InlineData("BBABA", true)]
    [InlineData("A", false)] // A must not be used before its delay has passed
    [InlineData("BBB", false)] // A must be used after two turns at the latest
    [InlineData("BAA", false)] // after its use, A has to wait again
    [InlineData("-", false)] // the creature cannot skip its turn, because it can always use B
    [InlineData("BB-", false)]
    public void Reported_turns_that_the_AI_cannot_have_chosen_are_rejected(string turns, bool possible)
    {
        Skill delayed = SkillOf(Effect(Dmg_Timed));
        var sender = new TestFighter(new TestCreature(9, Boss, Strike, delayed));
        var mind = AICellsContainer.Create([Rule(delayed, priority: 1, delay: (1, 2)), Rule(Strike, priority: 2)], sender.GetSkill);
        var choices = new AIChoices(mind.AICells);

        // All turns go to the same `choices` object, which has to remember how long A has waited.
        // `All` stops at the first refused turn, so an impossible sequence may be refused
        // anywhere: in "BBB" it is the third turn, in "BAA" the second A.
        Assert.Equal(possible, turns.All(turn =>
            choices.TryAcceptTurn(
                sender, [sender], others, turn switch { 'A' => delayed, 'B' => Strike, _ => null }, turn == '-' ? 0ul : 1)));
    }

    [Theory]
    [InlineData(0, "1, 2, 3")]
    [InlineData(-0.3f, "3")]
    public void A_target_that_the_client_reports_for_an_enemy_is_accepted_only_if_the_AI_rule_allows_it(float health, string targets)
    {
        var sender = new TestFighter(new TestCreature(9, Boss, Strike));
        var choices = new AIChoices(AICellsContainer.Create([Rule(Strike, health: health)], sender.GetSkill).AICells);
        // Id 0 stands for no target and 9 is the sender, so neither may pass for an attack. With
        // -0.3, fighter 2 is refused despite its health of 25, because the rule would choose the
        // weaker fighter 3.
        Assert.Equal(
            targets,
            new ulong[] { 0, 1, 2, 3, 9 }.Where(id => choices.TryAcceptTurn(sender, [sender], others, Strike, id)).ToStringFull());
        // Skipping is refused while the rule can find a target, and accepted once there are no
        // enemies.
        Assert.False(choices.TryAcceptTurn(sender, [sender], others, skill: null, 0));
        Assert.True(choices.TryAcceptTurn(sender, [sender], [], skill: null, 0));
    }

    // Returns the targets that the AI can choose. Both sides have the same three creatures, so that the test cases also work for helpful
    // skills.
    private string PossibleTargets(Skill skill, CellBehavior rule)
    {
        var sender = new TestFighter(new TestCreature(9, Boss, skill));
        var mind = AICellsContainer.Create([rule], sender.GetSkill);
        var random = new SerializableRandom(1, 0);
        // The fixed seed makes the 50 decisions the same in each run. `OfType` drops turns in
        // which no skill is used, so an unusable rule gives an empty string, and sorting makes the
        // result independent of the order of the choices.
        return Enumerable.Range(0, 50)
            .Select(_ => mind.ProcessAllCells(sender, others, others, random))
            .OfType<UseSkillToTargetAIDecision>()
            .Select(decision => decision.Target.CreatureModel.Id)
            .Distinct()
            .Order()
            .ToStringFull();
    }
}
