namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>Walks a creature's rules in order and follows the first that finds a target.</summary>
public sealed class AICellsContainer(IEnumerable<AICell> cellsAI) : IAICellsContainer
{
    public IReadOnlyList<AICell> AICells { get; } = [.. cellsAI];

    /// <summary>Binds every rule to its skill and orders the rules by priority, equal ones as given.</summary>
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

    /// <summary>Picks among the candidates of the rule that fires.</summary>
    public static IFighter IntermediateResultProcessing(IFighter sender, AICell cell, IReadOnlyList<IFighter> targets, IRandom random) =>
        sender.GetSkill(cell.Skill) is { NeedsTarget: true }
            ? SelectTarget(cell, targets, random)
            : SelectRandomTarget(targets, random);

    /// <summary>A health condition leaves nothing to chance.</summary>
    public static IFighter SelectTarget(AICell cell, IReadOnlyList<IFighter> targets, IRandom random) =>
        cell.ConditionHealth == 0 ? SelectRandomTarget(targets, random) : SelectByHealth(cell, targets);

    /// <summary>The preferred role wins, then the order of health.</summary>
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
