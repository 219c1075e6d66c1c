namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One rule of a hero's battle tactic. Unlike some rules of monsters, it never has a delay.</summary>
public abstract class HeroBehaviourRow : BaseItem, IBehaviorStuff
{
    [Indexed]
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

    /// <summary>The key of the priority chain by which the AI chooses the target, or "None".</summary>
    [DataName("ConditionRole")]
    public string AIPriority { get; init; } = "";

    public int SkillDelayMin => 0;
    public int SkillDelayMax => 0;
    public int IgnoreBuffRestriction => 0;
}
