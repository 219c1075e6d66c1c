namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A rule for the actions of a creature that the player does not control.</summary>
public interface IBehaviorStuff
{
    string Class { get; }

    /// <summary>The rule with the lowest number is tried first.</summary>
    int CellPriority { get; }

    string Skill { get; }

    /// <summary>
    /// The target's share of health. A positive number is the minimum, a negative number is the maximum, and 0 allows any health.
    /// </summary>
    float ConditionHealth { get; }

    /// <summary>A skill against all targets is only used if more than this number of targets are alive.</summary>
    int ConditionAmount { get; }

    /// <summary>The key of the priority chain for choosing the target.</summary>
    string AIPriority { get; }

    int SkillDelayMin { get; }
    int SkillDelayMax { get; }

    /// <summary>With 1, the skill may be used on targets that already have its effects.</summary>
    int IgnoreBuffRestriction { get; }
}
