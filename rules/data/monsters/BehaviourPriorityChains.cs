namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One role in a priority chain, which defines the roles that a single target of a skill may have.</summary>
public sealed class BehaviourPriorityChains : BaseItem
{
    [Indexed]
    public string Key { get; init; } = "";

    public CharacterRoleEnum Role { get; init; }

    /// <summary>
    /// The position of the role in the chain. If a rule has a health condition, the AI prefers the role with the lowest number.
    /// </summary>
    public int Priority { get; init; }
}
