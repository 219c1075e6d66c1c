namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A hero that players can get as a drop.</summary>
public sealed class CharacterRewards : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public string AppearanceKey { get; init; } = "";
    public RarityEnum Rarity { get; init; }
}
