using static Brassfold.Cinderlot.Model.CharacterRoleEnum;

namespace Brassfold.Cinderlot.Tests.Shared;

public class AITests
{
    private static readonly Skill Strike = SkillOf(Effect(Dmg_Instant));

    private readonly TestFighter[] others = [new(1, 50, Healer), new(2, 25, Defender), new(3, 10, CharacterRoleEnum.None)];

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
    public void Health_and_roles_choose_the_target(float health, CharacterRoleEnum[] roles, string targets) =>
        Assert.Equal(targets, PossibleTargets(Strike, Rule(Strike, health: health, roles: roles)));

    [Theory]
    [InlineData(new[] { Taunt }, new EffectTypeEnum[0], "1")]
    [InlineData(new[] { Taunt, Confusion }, new EffectTypeEnum[0], "1, 2, 3")]
    [InlineData(new[] { Taunt, Confusion }, new[] { Mark }, "1, 2")]
    public void A_single_attack_goes_to_whoever_draws_it(EffectTypeEnum[] onFirst, EffectTypeEnum[] onSecond, string targets)
    {
        Array.ForEach(onFirst, type => others[0].Holding(type));
        Array.ForEach(onSecond, type => others[1].Holding(type));
        Assert.Equal(targets, PossibleTargets(Strike, Rule(Strike)));
    }

    [Theory]
    [InlineData(Buff, Buff, false, false, "2, 3")]
    [InlineData(Buff, Buff, false, true, "1, 2, 3")]
    [InlineData(Ward, Ward, true, false, "")]
    [InlineData(Ward, Ward, true, true, "1, 2, 3")]
    [InlineData(Debuff, Buff, false, false, "1, 2, 3")] // another key
    [InlineData(Mark, Taunt, false, true, "2, 3")]
    [InlineData(Confusion, Confusion, false, false, "2, 3")]
    [InlineData(SpeededOnce, Buff, false, false, "1, 2, 3")]
    public void An_effect_is_not_wasted_on_who_has_it(EffectTypeEnum cast, EffectTypeEnum held, bool onAll, bool repeats, string targets)
    {
        others[0].Holding(held);
        Skill skill = SkillOf(Effect(cast, onAll ? Aim.Allies : Aim.Ally));
        Assert.Equal(targets, PossibleTargets(skill, Rule(skill, repeatsBuffs: repeats)));
    }

    [Fact]
    public void A_skill_for_oneself_does_not_ask_what_the_others_have()
    {
        Array.ForEach(others, other => other.Holding(Buff));
        Skill skill = SkillOf(Effect(Buff, Aim.Self));
        Assert.Equal("9", PossibleTargets(skill, Rule(skill)));
    }

    [Theory]
    [InlineData(2, "1, 2, 3")]
    [InlineData(3, "")]
    public void A_second_effect_that_confuses_needs_somebody_sane(int confused, string targets)
    {
        Array.ForEach(others[..confused], other => other.Holding(Confusion));
        Skill skill = SkillOf(Effect(Dmg_Instant), Effect(Confusion));
        Assert.Equal(targets, PossibleTargets(skill, Rule(skill)));
    }

    [Theory]
    [InlineData(2, "1, 2, 3")]
    [InlineData(3, "")]
    public void An_area_skill_needs_more_targets_than_its_condition_whatever_their_roles(int moreThan, string targets)
    {
        Skill volley = SkillOf(Effect(Dmg_Instant, Aim.Enemies));
        Assert.Equal(targets, PossibleTargets(volley, Rule(volley, moreThan: moreThan, roles: [Boss])));
    }

    [Fact]
    public void A_delayed_rule_leaves_a_drawn_number_of_its_chances_to_the_next_rule()
    {
        Skill poison = SkillOf(Effect(Dmg_Timed));
        var sender = new TestFighter(new TestCreature(9, Boss, Strike, poison));
        var mind = AICellsContainer.Create(
            [Rule(Strike, priority: 2, health: 0.1f), Rule(poison, priority: 1, health: -0.3f, delay: (1, 2))], sender.GetSkill);
        var dice = new Dice(2, 1, 1);
        TestFighter[] healthy = [others[0]];

        // The second turn is no chance for the poison: nobody is weak enough.
        Skill[] used = [.. new[] { others, healthy, others, others, others, others }
            .Select(enemies => ((UseSkillToTargetAIDecision)mind.ProcessAllCells(sender, [sender], enemies, dice)).Skill)];

        Assert.Equal([Strike, Strike, Strike, poison, Strike, poison], used);
        Assert.Equal([(1, 3), (1, 3), (1, 3)], dice.Ranges);
    }

    /// <summary>A is an attack that waits one or two chances; B, behind it, is always ready.</summary>
    [Theory]
    [InlineData("BA", true)]
    [InlineData("BBABA", true)]
    [InlineData("A", false)] // too early
    [InlineData("BBB", false)] // too late
    [InlineData("BAA", false)] // the delay begins anew
    [InlineData("-", false)] // nobody skips who has something to do
    [InlineData("BB-", false)]
    public void From_reported_turns_it_can_be_told_whether_the_AI_has_chosen_them(string turns, bool possible)
    {
        Skill delayed = SkillOf(Effect(Dmg_Timed));
        var sender = new TestFighter(new TestCreature(9, Boss, Strike, delayed));
        var mind = AICellsContainer.Create([Rule(delayed, priority: 1, delay: (1, 2)), Rule(Strike, priority: 2)], sender.GetSkill);
        var choices = new AIChoices(mind.AICells);

        Assert.Equal(possible, turns.All(turn =>
            choices.TryFollow(sender, [sender], others, turn switch { 'A' => delayed, 'B' => Strike, _ => null }, turn == '-' ? 0ul : 1)));
    }

    [Theory]
    [InlineData(0, "1, 2, 3")]
    [InlineData(-0.3f, "3")]
    public void A_reported_target_must_be_one_that_the_rule_permits(float health, string targets)
    {
        var sender = new TestFighter(new TestCreature(9, Boss, Strike));
        var choices = new AIChoices(AICellsContainer.Create([Rule(Strike, health: health)], sender.GetSkill).AICells);
        Assert.Equal(
            targets,
            new ulong[] { 0, 1, 2, 3, 9 }.Where(id => choices.TryFollow(sender, [sender], others, Strike, id)).ToStringFull());
        Assert.False(choices.TryFollow(sender, [sender], others, skill: null, 0));
        Assert.True(choices.TryFollow(sender, [sender], [], skill: null, 0));
    }

    // The same three stand on both sides, so that one table serves for helpful and harmful skills.
    private string PossibleTargets(Skill skill, CellBehavior rule)
    {
        var sender = new TestFighter(new TestCreature(9, Boss, skill));
        var mind = AICellsContainer.Create([rule], sender.GetSkill);
        var random = new SerializableRandom(1, 0);
        return Enumerable.Range(0, 50)
            .Select(_ => mind.ProcessAllCells(sender, others, others, random))
            .OfType<UseSkillToTargetAIDecision>()
            .Select(decision => decision.Target.CreatureModel.Id)
            .Distinct()
            .Order()
            .ToStringFull();
    }
}
