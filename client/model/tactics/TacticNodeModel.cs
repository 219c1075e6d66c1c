namespace Brassfold.Cinderlot.Model.Tavern;

public interface ITacticNodeModel
{
    ModelItem<string> Skill { get; }

    /// <summary>The node with 1 is tried first.</summary>
    IReadOnlyModelItem<int> Priority { get; }

    /// <summary>The share of its health that the target has at least; negated, at most; 0 for any.</summary>
    IReadOnlyModelItem<float> ConditionHealth { get; }

    /// <summary>A skill that hits all is used only on more targets than this.</summary>
    IReadOnlyModelItem<int> ConditionAmount { get; }

    /// <summary>The roles to aim at, the most wanted first; empty for any.</summary>
    IReadOnlyModelItemList<CharacterRoleEnum> GoalPriorities { get; }
}

/// <summary>One line of a tactic: a skill, when it is used, and on whom.</summary>
public sealed class TacticNodeModel(
    string skill, int priority, float conditionHealth = 0, int conditionAmount = 0, IEnumerable<CharacterRoleEnum>? goalPriorities = null)
    : ITacticNodeModel, ICloneable<TacticNodeModel>
{
    public ModelItem<string> Skill { get; } = new(skill);
    public ModelItem<int> Priority { get; } = new(priority);
    public ModelItem<float> ConditionHealth { get; } = new(conditionHealth);
    public ModelItem<int> ConditionAmount { get; } = new(conditionAmount);
    public ModelItemList<CharacterRoleEnum> GoalPriorities { get; } = new(goalPriorities ?? []);

    IReadOnlyModelItem<int> ITacticNodeModel.Priority => Priority;
    IReadOnlyModelItem<float> ITacticNodeModel.ConditionHealth => ConditionHealth;
    IReadOnlyModelItem<int> ITacticNodeModel.ConditionAmount => ConditionAmount;
    IReadOnlyModelItemList<CharacterRoleEnum> ITacticNodeModel.GoalPriorities => GoalPriorities;

    public TacticNodeModel Clone() => new(Skill, Priority, ConditionHealth, ConditionAmount, GoalPriorities);
}
