using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Warehouse;

/// <summary>The player's warehouse. It does not contain the items that heroes have equipped or that are in cars.</summary>
public interface IWarehouseModel
{
    IReadOnlyModelItem<InventoryState> Tab { get; }

    IReadOnlyModelItem<int> EquipmentInventoryCount { get; }
    IReadOnlyModelItem<int> EquipmentInventoryCapacity { get; }

    /// <summary>The number of items in the general tab of the warehouse. A stack of ten items counts as ten.</summary>
    IReadOnlyModelItem<int> GeneralInventoryCount { get; }
    IReadOnlyModelItem<int> GeneralInventoryCapacity { get; }
    IReadOnlyModelItemList<IItem> Items { get; }
    IReadOnlyModelItem<bool> IsSortingButtonActive { get; }
    IReadOnlyModelItem<IPrice?> ExpandInventoryItemsHolderCapacityPrice { get; }
    IReadOnlyModelItem<int> ExpandInventoryItemsHolderCapacityAmount { get; }
    IReadOnlyDictionary<InventoryState, IReadOnlyList<InventoryItemEnum>> TabItemTypeRelations { get; }

    /// <summary>False while a request to recycle, destroy, lock or unlock items is running.</summary>
    IReadOnlyModelItem<bool> CanRecycle { get; }

    int Peek(string key);
    bool Contains(string key, int amount);
    bool HaveEnoughSpace(IEnumerable<IItem> items);

    /// <summary>Returns how many expansions each tab needs to accept these items. Tabs that need no expansion are not included.</summary>
    IReadOnlyDictionary<InventoryState, int> GetRequirededCapacityUpgrades(IEnumerable<IItem> items);
    IPrice PriceForUpgradedToFit(IReadOnlyDictionary<InventoryState, int> need);

    void Leave();
    void OpenGeneralTab();
    void OpenEquipmentTab();
    void OpenTalismansTab();
    void OpenQuestTab();
    void ShowSortingSelectWindow();
    void ShowEquipmentInventoryExpandWindow();
    void ShowGeneralInventoryExpandWindow();
    void ShowRecycleByRarityWindow();
    void ShowItemInfoWindow(ulong itemId);
    void RerollStats(IEquipmentItem item);

    void ExpandEquipmentInventoryCapacity();
    void ExpandGeneralInventoryCapacity();
    void Lock(ILockableItem item);
    void Unlock(ILockableItem item);

    /// <summary>
    /// Recycles the item or, if it is a stack, one item of the stack. If <paramref name="force"/> is true, resources that exceed the
    /// storage capacity are lost.
    /// </summary>
    Task<RecycleResult> Recycle(IRecyclableItem item, bool force);
    Task<RecycleResult> RecycleMany(IRecyclableItem item, bool force);

    /// <summary>Recycles all unlocked equipment of this rarity or lower.</summary>
    Task<RecycleResult> RecycleByRarity(RarityEnum rarity, bool force);

    /// <summary>
    /// Recycles the item or, if it is a stack, one item of the stack. If the storages are too full, the player is asked whether to recycle
    /// anyway.
    /// </summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    void RecycleItem(ulong itemId, Action<RecycleResult> callback);
    void DestroyItem(ulong itemId);
    void DestroyItems(ulong itemId);
}

/// <summary>
/// The warehouse with additional members for the client session, and for the question whether to recycle although the storages are too
/// full.
/// </summary>
public interface IWarehouseModelInternal : IWarehouseModel, IItemsHolder, INewNotificationEntitiesHolder, IRecycleRetryHolder
{
    void SetStartData(int equipmentCapacity, int generalCapacity, Price.Price expansionPrice, int expansionAmount);

    /// <summary>
    /// Replaces the contents with these items. Existing objects are updated where possible, because views are bound to them.
    /// </summary>
    void SetItems(IEnumerable<Item> actual);
    void AddRangeItems(IEnumerable<IItem> added);
    void RemoveRangeItems(IEnumerable<IItem> removed);
    void SetItemIsLocked(ulong itemId, bool value);
    void SetInventoryCapacity(InventoryState tab, int value);
    TalismanItem? GetTalisman(ulong talismanId);
}
