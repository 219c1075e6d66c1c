namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The columns of a hero's tactic cell, which knows no skill delays.</summary>
public abstract class HeroBehaviourRow : BaseItem, IBehaviorStuff
{
    [Indexed]
    public string Class { get; init; } = "";

    public int CellPriority { get; init; }
    public string Skill { get; init; } = "";
    public float ConditionHealth { get; init; }
    public int ConditionAmount { get; init; }

    /// <summary>The key of a target priority chain, or "None".</summary>
    [DataName("ConditionRole")]
    public string AIPriority { get; init; } = "";

    public int SkillDelayMin => 0;
    public int SkillDelayMax => 0;
    public int IgnoreBuffRestriction => 0;
}
