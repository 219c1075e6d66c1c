namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A quest item, a consumable, a book or a subscription.</summary>
public sealed class StuffQuestItems : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public RarityEnum Rarity { get; init; }
    public string GraphicsKey { get; init; } = "";
    public QuestItemEnum Category { get; init; }
}
