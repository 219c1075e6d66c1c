namespace Brassfold.Cinderlot.Model.Items;

public interface IQuestItem : IStackableItem
{
    string GraphicsKey { get; }
    QuestItemEnum Category { get; }
}

/// <summary>A quest item, a book or a consumable, such as a medkit.</summary>
public sealed class QuestItem(ulong id, string key, RarityEnum rarity, string graphicsKey, QuestItemEnum category, int count, int weight)
    : StackableItem(id, key, weight, rarity, count), IQuestItem
{
    public override InventoryItemEnum EnumType => InventoryItemEnum.Special;

    public string GraphicsKey { get; } = graphicsKey;

    public QuestItemEnum Category { get; } = category;
}
