namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>
/// Determines which actions a creature's AI could have chosen. The server uses this to validate the reported turns of enemies, because it
/// does not have the AI's random numbers.
/// </summary>
/// <remarks>It must receive every turn, because it keeps track of the delays between two uses of a rule.</remarks>
public sealed class AIChoices(IReadOnlyList<AICell> rules)
{
    private Delay[] delays = [.. rules.Select(rule => Delay.Of(rule.CharacterBehaviour))];

    /// <summary>Returns whether the AI could have chosen this turn. If so, updates the delays.</summary>
    /// <param name="sender">The creature whose turn it is.</param>
    /// <param name="allies">The allies of the creature, considering confusion.</param>
    /// <param name="enemies">The enemies of the creature, considering confusion.</param>
    /// <param name="skill">The reported skill, or null if the creature has skipped its turn.</param>
    /// <param name="targetId">The reported target, or 0 if the skill needs none.</param>
    public bool TryAcceptTurn(
        IFighter sender, IReadOnlyList<IFighter> allies, IReadOnlyList<IFighter> enemies, Skill? skill, ulong targetId)
    {
        // The new delays of all rules. If two rules have the same skill, the server cannot determine which one was used, so it keeps the
        // range of all possible delays.
        Delay[]? after = null;
        Delay[] waiting = [.. delays];
        bool mustFire = false;

        for (int i = 0; i < rules.Count && !mustFire; i++)
        {
            AICell rule = rules[i];
            Skill offered = sender.GetSkill(rule.Skill);
            bool aimsAtOne = offered.TargetAmount == TargetAmountEnum.One;
            if (rule.FindTargets(sender, allies, TauntRule.GetAttackable(offered, enemies), aimsAtOne) is not { } targets) continue;

            Delay delay = waiting[i];
            Delay anew = Delay.Of(rule.CharacterBehaviour);
            if (targets.Count == 0)
            {
                // This rule has no possible targets, so the AI does not use it. Its delay still becomes shorter or, if it has ended, starts
                // again. If the server cannot determine whether the delay has ended, it keeps the range of both possible delays.
                waiting[i] = delay.IsOver ? anew : delay.MayBeOver ? delay.Next | anew : delay.Next;
                continue;
            }

            if (delay.MayBeOver && offered == skill && MayAim(rule, offered, targets, targetId))
            {
                Delay[] fired = [.. waiting];
                fired[i] = anew;
                after = Join(after, fired);
            }

            mustFire = delay.IsOver;
            waiting[i] = delay.Next;
        }

        if (!mustFire && skill is null) after = Join(after, waiting);
        if (after is null) return false;

        delays = after;
        return true;
    }

    private static bool MayAim(AICell rule, Skill skill, IReadOnlyList<IFighter> targets, ulong targetId)
    {
        if (!skill.NeedsTarget) return targetId == 0;

        // Compares only the IDs. If a confused creature can choose itself, another possible target can have the same ID. The server then
        // accepts both.
        return rule.ConditionHealth == 0
            ? targets.Any(target => target.CreatureModel.Id == targetId)
            : AICellsContainer.SelectByHealth(rule, targets).CreatureModel.Id == targetId;
    }

    private static Delay[] Join(Delay[]? some, Delay[] others) =>
        some is null ? others : [.. some.Zip(others, (one, other) => one | other)];

    /// <summary>
    /// The range of the number of turns for which a rule is still delayed. The server cannot determine the exact number, because it is
    /// random.
    /// </summary>
    private readonly record struct Delay(int Least, int Most)
    {
        public bool MayBeOver => Least == 0;

        public bool IsOver => Most == 0;

        /// <summary>The delay that remains after one more turn.</summary>
        public Delay Next => new(Math.Max(Least - 1, 0), Math.Max(Most - 1, 0));

        /// <summary>The delay at the beginning of the battle and after each use of the rule.</summary>
        public static Delay Of(CellBehavior rule) =>
            rule.SkillDelayMax == 0 ? default : new(Math.Max(rule.SkillDelayMin, 0), Math.Max(rule.SkillDelayMax, 0));

        public static Delay operator |(Delay one, Delay other) => new(Math.Min(one.Least, other.Least), Math.Max(one.Most, other.Most));
    }
}
