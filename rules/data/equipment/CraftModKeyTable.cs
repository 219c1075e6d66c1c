namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A mod that players can add to equipment when they craft it.</summary>
public sealed class CraftModKeyTable : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    [SavedId]
    public int Id { get; init; }
    public ModTypeEnum ModType { get; init; }
    public RarityEnum Rarity { get; init; }
}
