namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>
/// A stack of quest items. Not only quests use them: medkits, for example, heal the crew. The player cannot recycle or destroy them.
/// </summary>
public sealed class QuestItem(ulong id, string key, RarityEnum rarity, string graphicsKey, QuestItemEnum category, int count, int weight)
    : StackableItem(id, key, rarity, weight, count)
{
    public override InventoryItemEnum ItemType => InventoryItemEnum.Special;

    public string GraphicsKey => graphicsKey;

    public QuestItemEnum Category => category;
}
