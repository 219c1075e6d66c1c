namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>The definition of one AI rule for a monster or hero: a skill and the conditions for using it.</summary>
public sealed class CellBehavior(
    int cellPriority,
    string skill,
    float conditionHealth,
    int conditionAmount,
    IEnumerable<CharacterRoleEnum> goalPriorities,
    int skillDelayMin,
    int skillDelayMax,
    int ignoreBuffRestriction)
{
    /// <summary>The position of the rule in the order in which the AI tries the rules. It begins with the lowest number.</summary>
    public int CellPriority { get; } = cellPriority;

    public string Skill { get; } = skill;

    /// <summary>
    /// The required health of the target, as a share of its maximum health. A positive number is the minimum, a negative number is the
    /// maximum, and 0 allows any health.
    /// </summary>
    public float ConditionHealth { get; } = conditionHealth;

    /// <summary>
    /// A skill that hits a whole side is used only if more than this number of its targets are alive. Other skills ignore this condition.
    /// </summary>
    public int ConditionAmount { get; } = conditionAmount;

    /// <summary>The roles that a single target may have, beginning with the preferred one.</summary>
    public IReadOnlyList<CharacterRoleEnum> GoalPriorities { get; } = [.. goalPriorities];

    public int SkillDelayMin { get; } = skillDelayMin;

    /// <summary>The maximum number of turns in which the AI skips this rule although it could use it. 0 means no delay.</summary>
    public int SkillDelayMax { get; } = skillDelayMax;

    /// <summary>Whether the skill may be used on targets that already have its buff, debuff or ward: 1 for yes, 0 for no.</summary>
    public int IgnoreBuffRestriction { get; } = ignoreBuffRestriction;
}
