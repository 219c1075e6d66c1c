namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A rule for the actions of the monsters in one class.</summary>
public sealed class StuffMonsterBehaviour : BaseItem, IBehaviorStuff
{
    [Indexed]
    [RefersTo<StuffMonsterClass>]
    public string Class { get; init; } = "";

    /// <summary>The position of the rule in the order in which the AI tries the rules. It begins with the lowest number.</summary>
    public int CellPriority { get; init; }

    public string Skill { get; init; } = "";

    /// <summary>
    /// The required health of the target, as a share of its maximum health. A positive number is the minimum, a negative number is the
    /// maximum, and 0 allows any health.
    /// </summary>
    public float ConditionHealth { get; init; }

    /// <summary>
    /// A skill that hits a whole side is used only if more than this number of its targets are alive. Other skills ignore this condition.
    /// </summary>
    public int ConditionAmount { get; init; }

    /// <summary>
    /// The minimum number of times that the monster skips the rule before each use, although all other conditions are met. The exact number
    /// is random.
    /// </summary>
    public int SkillDelayMin { get; init; }

    public int SkillDelayMax { get; init; }

    /// <summary>Whether the skill may be used on targets that already have its buff, debuff or ward: 1 for yes, 0 for no.</summary>
    public int IgnoreBuffRestriction { get; init; }

    /// <summary>The key of the priority chain by which the AI chooses the target, or "none" in upper or lower case.</summary>
    [DataName("Priority")]
    public string AIPriority { get; init; } = "";
}
