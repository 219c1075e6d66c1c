namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A rule for the actions of the monsters in one class.</summary>
public sealed class StuffMonsterBehaviour : BaseItem, IBehaviorStuff
{
    [Indexed]
    [RefersTo<StuffMonsterClass>]
    public string Class { get; init; } = "";

    /// <summary>The rule with the lowest number is tried first.</summary>
    public int CellPriority { get; init; }

    public string Skill { get; init; } = "";

    /// <summary>
    /// The target's share of health. A positive number is the minimum, a negative number is the maximum, and 0 allows any health.
    /// </summary>
    public float ConditionHealth { get; init; }

    /// <summary>A skill against all targets is only used if more than this number of targets are alive.</summary>
    public int ConditionAmount { get; init; }

    /// <summary>After using the rule, the creature skips it for a random number of turns. This is the minimum number.</summary>
    public int SkillDelayMin { get; init; }

    public int SkillDelayMax { get; init; }

    /// <summary>With 1, the skill may be used on targets that already have its effects.</summary>
    public int IgnoreBuffRestriction { get; init; }

    /// <summary>The key of a priority chain for choosing the target, or "none". Upper and lower case are equal.</summary>
    [DataName("Priority")]
    public string AIPriority { get; init; } = "";
}
