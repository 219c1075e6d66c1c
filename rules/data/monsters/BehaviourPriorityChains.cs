namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One role in a priority chain, which defines which targets a creature prefers.</summary>
public sealed class BehaviourPriorityChains : BaseItem
{
    [Indexed]
    public string Key { get; init; } = "";

    public CharacterRoleEnum Role { get; init; }

    /// <summary>The role with the lowest number has the highest priority.</summary>
    public int Priority { get; init; }
}
