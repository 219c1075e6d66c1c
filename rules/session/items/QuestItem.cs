namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A stack of things that quests and services ask for; the player cannot get rid of them.</summary>
public sealed class QuestItem(ulong id, string key, RarityEnum rarity, string graphicsKey, QuestItemEnum category, int count, int weight)
    : StackableItem(id, key, rarity, weight, count)
{
    public override InventoryItemEnum ItemType => InventoryItemEnum.Special;

    public string GraphicsKey => graphicsKey;

    public QuestItemEnum Category => category;
}
