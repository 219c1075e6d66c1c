namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A background image for battles and dialogues, either in a location or at a quest's person or object.</summary>
public sealed class DungeonCombatBackgrounds : BaseItem
{
    [Indexed]
    public string LocationKey { get; init; } = "";

    public string BackgoundKey { get; init; } = "";
}
