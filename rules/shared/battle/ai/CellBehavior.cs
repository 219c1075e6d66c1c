namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>One rule of a monster's behaviour or a hero's tactic: a skill and the conditions under which to use it.</summary>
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
    /// <summary>Rules are tried from the lowest priority number up.</summary>
    public int CellPriority { get; } = cellPriority;

    public string Skill { get; } = skill;

    /// <summary>Above 0: targets with at least this share of health. Below 0: with at most that share. 0: any.</summary>
    public float ConditionHealth { get; } = conditionHealth;

    /// <summary>A skill on a whole side needs more living targets than this.</summary>
    public int ConditionAmount { get; } = conditionAmount;

    /// <summary>The roles that a single target may have, the preferred one first.</summary>
    public IReadOnlyList<CharacterRoleEnum> GoalPriorities { get; } = [.. goalPriorities];

    public int SkillDelayMin { get; } = skillDelayMin;

    /// <summary>The most chances that the rule lets pass before it fires; 0 turns the delay off.</summary>
    public int SkillDelayMax { get; } = skillDelayMax;

    /// <summary>1 lets the rule repeat buffs, debuffs and wards that its targets already carry.</summary>
    public int IgnoreBuffRestriction { get; } = ignoreBuffRestriction;
}
