namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One rule by which the monsters of a class choose their turn.</summary>
public sealed class StuffMonsterBehaviour : BaseItem, IBehaviorStuff
{
    [Indexed]
    [RefersTo<StuffMonsterClass>]
    public string Class { get; init; } = "";

    /// <summary>The rule with the lowest is tried first.</summary>
    public int CellPriority { get; init; }

    public string Skill { get; init; } = "";

    /// <summary>The target's share of health: at least this when positive, at most when negative, any when 0.</summary>
    public float ConditionHealth { get; init; }

    /// <summary>The number of living targets that a skill against all must exceed.</summary>
    public int ConditionAmount { get; init; }

    /// <summary>
    /// After the rule was followed, the creature's next turns pass it over: as many as it draws between this and the next.
    /// </summary>
    public int SkillDelayMin { get; init; }

    public int SkillDelayMax { get; init; }

    /// <summary>With 1, the rule may renew effects that its targets already carry.</summary>
    public int IgnoreBuffRestriction { get; init; }

    /// <summary>The key of a target priority chain, or "none" in any case.</summary>
    [DataName("Priority")]
    public string AIPriority { get; init; } = "";
}
