namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One link of a chain of roles in which targets are preferred.</summary>
public sealed class BehaviourPriorityChains : BaseItem
{
    [Indexed]
    public string Key { get; init; } = "";

    public CharacterRoleEnum Role { get; init; }

    /// <summary>The lowest comes first.</summary>
    public int Priority { get; init; }
}
