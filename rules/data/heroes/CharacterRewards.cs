namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A hero that a drop can grant.</summary>
public sealed class CharacterRewards : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public string AppearanceKey { get; init; } = "";
    public RarityEnum Rarity { get; init; }
}
