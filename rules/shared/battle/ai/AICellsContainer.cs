namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The rules of a creature's AI. It uses the first rule that finds a target.</summary>
public sealed class AICellsContainer(IEnumerable<AICell> cellsAI) : IAICellsContainer
{
    public IReadOnlyList<AICell> AICells { get; } = [.. cellsAI];

    /// <summary>Creates the rules with their skills, sorted by priority. Rules with the same priority keep their order.</summary>
    public static AICellsContainer Create(IEnumerable<CellBehavior> behaviors, Func<string, Skill> getSkill) =>
        new(behaviors.Select(behavior => new AICell(behavior, getSkill(behavior.Skill))).OrderBy(cell => cell.Priority));

    public static IAIDecision ProcessAllCells(
        IFighter sender,
        IEnumerable<AICell> collectionOfCellAis,
        IReadOnlyList<IFighter> allies,
        IReadOnlyList<IFighter> enemies,
        IRandom random)
    {
        foreach (AICell cell in collectionOfCellAis)
        {
            Skill skill = sender.GetSkill(cell.Skill);
            bool aimsAtOne = skill.TargetAmount == TargetAmountEnum.One;
            IReadOnlyList<IFighter> attackable = TauntRule.GetAttackable(skill, enemies);

            if (cell.TryToFindTargets(sender, allies, attackable, checkPriorities: aimsAtOne, random) is { Count: > 0 } candidates)
                return new UseSkillToTargetAIDecision(skill, IntermediateResultProcessing(sender, cell, candidates, random));
        }

        return new SkipStepAIDecision();
    }

    /// <summary>Chooses one of the targets that the rule has found. If the skill does not need a target, the choice is random.</summary>
    public static IFighter IntermediateResultProcessing(IFighter sender, AICell cell, IReadOnlyList<IFighter> targets, IRandom random) =>
        sender.GetSkill(cell.Skill) is { NeedsTarget: true }
            ? SelectTarget(cell, targets, random)
            : SelectRandomTarget(targets, random);

    /// <summary>
    /// Chooses a target. If the rule has a health condition, the choice depends on health and role, otherwise it is random.
    /// </summary>
    public static IFighter SelectTarget(AICell cell, IReadOnlyList<IFighter> targets, IRandom random) =>
        cell.ConditionHealth == 0 ? SelectRandomTarget(targets, random) : SelectByHealth(cell, targets);

    /// <summary>
    /// Returns the first target with the most preferred role that is available. If no target has a preferred role, returns the first one.
    /// The targets must be sorted by health.
    /// </summary>
    public static IFighter SelectByHealth(AICell cell, IReadOnlyList<IFighter> targets)
    {
        foreach (CharacterRoleEnum role in cell.GoalPriorities)
        {
            if (targets.FirstOrDefault(target => target.CreatureModel.Role == role) is { } preferred) return preferred;
        }

        return targets[0];
    }

    public static IFighter SelectRandomTarget(IReadOnlyList<IFighter> targets, IRandom random) => targets[random.Next(0, targets.Count)];

    public IAIDecision ProcessAllCells(IFighter sender, IReadOnlyList<IFighter> allies, IReadOnlyList<IFighter> enemies, IRandom random) =>
        ProcessAllCells(sender, AICells, allies, enemies, random);
}
