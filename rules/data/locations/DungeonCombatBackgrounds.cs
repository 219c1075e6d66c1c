namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A background image for battles in a location.</summary>
public sealed class DungeonCombatBackgrounds : BaseItem
{
    [Indexed]
    public string LocationKey { get; init; } = "";

    public string BackgoundKey { get; init; } = "";
}
