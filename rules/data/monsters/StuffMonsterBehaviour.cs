namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One rule by which the monsters of a class choose their turn.</summary>
public sealed class StuffMonsterBehaviour : BaseItem, IBehaviorStuff
{
    [Indexed]
    [RefersTo<StuffMonsterClass>]
    public string Class { get; init; } = "";

    public int CellPriority { get; init; }
    public string Skill { get; init; } = "";
    public float ConditionHealth { get; init; }
    public int ConditionAmount { get; init; }
    public int SkillDelayMin { get; init; }
    public int SkillDelayMax { get; init; }
    public int IgnoreBuffRestriction { get; init; }

    /// <summary>The key of a target priority chain, or "none" in any case.</summary>
    [DataName("Priority")]
    public string AIPriority { get; init; } = "";
}
