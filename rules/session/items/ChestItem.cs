namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A stack of chests. Recycling a chest opens it.</summary>
public sealed class ChestItem(
    ulong id, string key, int count, RarityEnum rarity, int weight, bool canBeRecycled, bool canBeDestroyed, string graphicsKey,
    bool forcePut)
    : StackableItem(id, key, rarity, weight, count), IRecyclableItem, IDestroyableItem
{
    public override InventoryItemEnum ItemType => InventoryItemEnum.Chest;

    public bool CanBeRecycled => canBeRecycled;

    public bool CanBeDestroyed => canBeDestroyed;

    public string GraphicsKey => graphicsKey;

    /// <summary>Whether the chest can be opened even if there is not enough space for its contents.</summary>
    public bool ForcePut => forcePut;
}
