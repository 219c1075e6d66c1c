namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A rule for the actions of a creature that the player does not control.</summary>
public interface IBehaviorStuff
{
    string Class { get; }

    /// <summary>The position of the rule in the order in which the AI tries the rules. It begins with the lowest number.</summary>
    int CellPriority { get; }

    string Skill { get; }

    /// <summary>
    /// The required health of the target, as a share of its maximum health. A positive number is the minimum, a negative number is the
    /// maximum, and 0 allows any health.
    /// </summary>
    float ConditionHealth { get; }

    /// <summary>
    /// A skill that hits a whole side is used only if more than this number of its targets are alive. Other skills ignore this condition.
    /// </summary>
    int ConditionAmount { get; }

    /// <summary>The key of the priority chain by which the AI chooses the target.</summary>
    string AIPriority { get; }

    int SkillDelayMin { get; }
    int SkillDelayMax { get; }

    /// <summary>Whether the skill may be used on targets that already have its buff, debuff or ward: 1 for yes, 0 for no.</summary>
    int IgnoreBuffRestriction { get; }
}
