namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One rule of a hero's battle tactic. Unlike the rules of monsters, it has no delay after its use.</summary>
public abstract class HeroBehaviourRow : BaseItem, IBehaviorStuff
{
    [Indexed]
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

    /// <summary>The key of a priority chain for choosing the target, or "None".</summary>
    [DataName("ConditionRole")]
    public string AIPriority { get; init; } = "";

    public int SkillDelayMin => 0;
    public int SkillDelayMax => 0;
    public int IgnoreBuffRestriction => 0;
}
