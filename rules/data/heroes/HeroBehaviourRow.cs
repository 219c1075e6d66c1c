namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The columns of a hero's tactic cell, which knows no skill delays.</summary>
public abstract class HeroBehaviourRow : BaseItem, IBehaviorStuff
{
    [Indexed]
    public string Class { get; init; } = "";

    /// <summary>The rule with the lowest is tried first.</summary>
    public int CellPriority { get; init; }

    public string Skill { get; init; } = "";

    /// <summary>The target's share of health: at least this when positive, at most when negative, any when 0.</summary>
    public float ConditionHealth { get; init; }

    /// <summary>The number of living targets that a skill against all must exceed.</summary>
    public int ConditionAmount { get; init; }

    /// <summary>The key of a target priority chain, or "None".</summary>
    [DataName("ConditionRole")]
    public string AIPriority { get; init; } = "";

    public int SkillDelayMin => 0;
    public int SkillDelayMax => 0;
    public int IgnoreBuffRestriction => 0;
}
