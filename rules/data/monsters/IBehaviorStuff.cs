namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One rule by which a creature that nobody steers chooses its turn.</summary>
public interface IBehaviorStuff
{
    string Class { get; }

    /// <summary>The rule with the lowest is tried first.</summary>
    int CellPriority { get; }

    string Skill { get; }

    /// <summary>The target's share of health: at least this when positive, at most when negative, any when 0.</summary>
    float ConditionHealth { get; }

    /// <summary>The number of living targets that a skill against all must exceed.</summary>
    int ConditionAmount { get; }

    /// <summary>The key of the chain of roles in which targets are preferred.</summary>
    string AIPriority { get; }

    int SkillDelayMin { get; }
    int SkillDelayMax { get; }

    /// <summary>With 1, the rule may renew effects that its targets already carry.</summary>
    int IgnoreBuffRestriction { get; }
}
