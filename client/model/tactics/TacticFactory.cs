namespace Brassfold.Cinderlot.Model.Tavern;

/// <summary>Converts tactics to the messages in which they are sent and stored, and back.</summary>
public static class TacticFactory
{
    public static TacticModel Create(Msg.HeroTacticMessage tactic) =>
        new(tactic.ClassKey, tactic.TacticName, tactic.Id, tactic.Cells.Select(ToNode));

    public static Msg.HeroTacticMessage Create(ITacticModel tactic) =>
        new(tactic.Class, tactic.Name.Value, tactic.Id, tactic.TacticNodes.Select(ToCell));

    private static TacticNodeModel ToNode(Msg.CellBehaviourResponse cell) => new(
        cell.SkillKey, cell.CellPriority, cell.ConditionHealth, cell.ConditionAmount,
        cell.GoalPriorities.OrderBy(goal => goal.PriorityId).Select(goal => (CharacterRoleEnum)goal.TargetCreatureRole));

    private static Msg.CellBehaviourResponse ToCell(ITacticNodeModel node) => new()
    {
        CellPriority = node.Priority.Value,
        SkillKey = node.Skill.Value,
        ConditionHealth = node.ConditionHealth.Value,
        ConditionAmount = node.ConditionAmount.Value,
        GoalPriorities = { node.GoalPriorities.Select((role, index) => new Msg.TargetPriorityResponse(index + 1, (int)role)) },
    };
}
