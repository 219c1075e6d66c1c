namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>Tells what a creature's AI could have chosen, for whoever does not know the random numbers that it has drawn.</summary>
/// <remarks>It must hear of every turn, since a rule that is held back for some turns may fire only after them.</remarks>
public sealed class AIChoices(IReadOnlyList<AICell> rules)
{
    private Delay[] delays = [.. rules.Select(rule => Delay.Of(rule.CharacterBehaviour))];

    /// <summary>Takes note of a turn, unless no draw would have led to it.</summary>
    /// <param name="sender">Whose turn it is.</param>
    /// <param name="allies">Whom he takes for friends.</param>
    /// <param name="enemies">Whom he takes for foes.</param>
    /// <param name="skill">The skill that he is said to use; null when he is said to skip.</param>
    /// <param name="targetId">The target, or 0 for a skill that needs none.</param>
    public bool TryFollow(
        IFighter sender, IReadOnlyList<IFighter> allies, IReadOnlyList<IFighter> enemies, Skill? skill, ulong targetId)
    {
        // Two rules may have the same skill. Then the turn leaves open which of them has fired, and all that may be is kept in mind.
        Delay[]? after = null;
        Delay[] heldBack = [.. delays];
        bool mustFire = false;

        for (int i = 0; i < rules.Count && !mustFire; i++)
        {
            AICell rule = rules[i];
            Skill offered = sender.GetSkill(rule.Skill);
            bool aimsAtOne = offered.TargetAmount == TargetAmountEnum.One;
            if (rule.FindTargets(sender, allies, TauntRule.GetAttackable(offered, enemies), aimsAtOne) is not { } targets) continue;

            Delay delay = heldBack[i];
            Delay anew = Delay.Of(rule.CharacterBehaviour);
            if (targets.Count == 0)
            {
                // It has had its chance, but nobody can see whether it took it.
                heldBack[i] = delay.IsOver ? anew : delay.MayBeOver ? delay.Next | anew : delay.Next;
                continue;
            }

            if (delay.MayBeOver && offered == skill && MayAim(rule, offered, targets, targetId))
            {
                Delay[] fired = [.. heldBack];
                fired[i] = anew;
                after = Join(after, fired);
            }

            mustFire = delay.IsOver;
            heldBack[i] = delay.Next;
        }

        if (!mustFire && skill is null) after = Join(after, heldBack);
        if (after is null) return false;

        delays = after;
        return true;
    }

    private static bool MayAim(AICell rule, Skill skill, IReadOnlyList<IFighter> targets, ulong targetId)
    {
        if (!skill.NeedsTarget) return targetId == 0;

        // By id, as clients report: a confused creature may name itself and mean its namesake.
        return rule.ConditionHealth == 0
            ? targets.Any(target => target.CreatureModel.Id == targetId)
            : AICellsContainer.SelectByHealth(rule, targets).CreatureModel.Id == targetId;
    }

    private static Delay[] Join(Delay[]? some, Delay[] others) =>
        some is null ? others : [.. some.Zip(others, (one, other) => one | other)];

    /// <summary>How many more chances a rule lets pass before it fires: at least and at most so many.</summary>
    private readonly record struct Delay(int Least, int Most)
    {
        public bool MayBeOver => Least == 0;

        public bool IsOver => Most == 0;

        /// <summary>What is left when the rule has let one more chance pass.</summary>
        public Delay Next => new(Math.Max(Least - 1, 0), Math.Max(Most - 1, 0));

        /// <summary>A delay as it is drawn at the first chance and whenever the rule has fired.</summary>
        public static Delay Of(CellBehavior rule) =>
            rule.SkillDelayMax == 0 ? default : new(Math.Max(rule.SkillDelayMin, 0), Math.Max(rule.SkillDelayMax, 0));

        public static Delay operator |(Delay one, Delay other) => new(Math.Min(one.Least, other.Least), Math.Max(one.Most, other.Most));
    }
}
