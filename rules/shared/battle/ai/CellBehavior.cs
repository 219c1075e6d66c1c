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
    /// <summary>The rule with the lowest number is tried first.</summary>
    public int CellPriority { get; } = cellPriority;

    public string Skill { get; } = skill;

    /// <summary>
    /// The target's share of health. A positive number is the minimum, a negative number is the maximum, and 0 allows any health.
    /// </summary>
    public float ConditionHealth { get; } = conditionHealth;

    /// <summary>A skill against all targets is only used if more than this number of targets are alive.</summary>
    public int ConditionAmount { get; } = conditionAmount;

    /// <summary>The allowed roles of a single target, beginning with the preferred one.</summary>
    public IReadOnlyList<CharacterRoleEnum> GoalPriorities { get; } = [.. goalPriorities];

    public int SkillDelayMin { get; } = skillDelayMin;

    /// <summary>The maximum number of turns for which the rule is delayed. 0 means no delay.</summary>
    public int SkillDelayMax { get; } = skillDelayMax;

    /// <summary>With 1, the skill may be used on targets that already have its buff, debuff or ward.</summary>
    public int IgnoreBuffRestriction { get; } = ignoreBuffRestriction;
}
