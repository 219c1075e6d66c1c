namespace Brassfold.Cinderlot.Model.Tavern;

public interface ITacticNodeModel
{
    ModelItem<string> Skill { get; }

    /// <summary>The order in which the rules are tried, starting with priority 1.</summary>
    IReadOnlyModelItem<int> Priority { get; }

    /// <summary>
    /// The condition on the target's health, as a fraction of its full health. A positive value is the minimum, a negative value is the
    /// maximum, and 0 accepts any health.
    /// </summary>
    IReadOnlyModelItem<float> ConditionHealth { get; }

    /// <summary>A skill that hits all targets is used only if there are more targets than this number.</summary>
    IReadOnlyModelItem<int> ConditionAmount { get; }

    /// <summary>
    /// The roles that a skill with a single target attacks or supports. Their order is only used if the rule has a health condition.
    /// Otherwise, the choice is random. If the list is empty, the rule accepts any role.
    /// </summary>
    IReadOnlyModelItemList<CharacterRoleEnum> GoalPriorities { get; }
}

/// <summary>One rule of a tactic: a skill, the conditions for its use and the roles of its targets.</summary>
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
