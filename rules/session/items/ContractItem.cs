namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A stack of contracts. A contract brings new recruits to the tavern and determines the rarity of the first one.</summary>
public sealed class ContractItem(
    ulong id, string key, RarityEnum rarity, string graphicsKey, int weight, int count, bool canBeRecycled, bool canBeDestroyed,
    int salvageSoft, string contentKey)
    : StackableItem(id, key, rarity, weight, count), IRecyclableItem, IDestroyableItem
{
    public override InventoryItemEnum ItemType => InventoryItemEnum.Contract;

    public string ContentKey => contentKey;

    public string GraphicsKey => graphicsKey;

    public bool CanBeRecycled => canBeRecycled;

    public bool CanBeDestroyed => canBeDestroyed;

    public int SalvageSoft => salvageSoft;
}
