using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Warehouse;

/// <summary>Everything that the player owns outside heroes and cars.</summary>
public interface IWarehouseModel
{
    IReadOnlyModelItem<InventoryState> Tab { get; }

    /// <summary>In units, as are the other count and the capacities: a stack takes one place for each.</summary>
    IReadOnlyModelItem<int> EquipmentInventoryCount { get; }
    IReadOnlyModelItem<int> EquipmentInventoryCapacity { get; }
    IReadOnlyModelItem<int> GeneralInventoryCount { get; }
    IReadOnlyModelItem<int> GeneralInventoryCapacity { get; }
    IReadOnlyModelItemList<IItem> Items { get; }
    IReadOnlyModelItem<bool> IsSortingButtonActive { get; }
    IReadOnlyModelItem<IPrice?> ExpandInventoryItemsHolderCapacityPrice { get; }
    IReadOnlyModelItem<int> ExpandInventoryItemsHolderCapacityAmount { get; }
    IReadOnlyDictionary<InventoryState, IReadOnlyList<InventoryItemEnum>> TabItemTypeRelations { get; }

    /// <summary>False while a request to recycle or to destroy is on its way.</summary>
    IReadOnlyModelItem<bool> CanRecycle { get; }

    int Peek(string key);
    bool Contains(string key, int amount);
    bool HaveEnoughSpace(IEnumerable<IItem> items);

    /// <summary>How many expansions each tab needs to take these items; a tab that needs none is left out.</summary>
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

    /// <summary>Recycles one unit. With <paramref name="force"/>, what the storages cannot take is lost.</summary>
    Task<RecycleResult> Recycle(IRecyclableItem item, bool force);
    Task<RecycleResult> RecycleMany(IRecyclableItem item, bool force);

    /// <summary>Recycles all unlocked equipment of this rarity or a lower one.</summary>
    Task<RecycleResult> RecycleByRarity(RarityEnum rarity, bool force);

    /// <summary>Recycles one unit from the grid, and asks the player when the storages are too full.</summary>
    void RecycleItem(ulong itemId, Action<RecycleResult> callback);
    void DestroyItem(ulong itemId);
    void DestroyItems(ulong itemId);
}

/// <summary>The warehouse as the client session writes it.</summary>
public interface IWarehouseModelInternal : IWarehouseModel, IItemsHolder, INewNotificationEntitiesHolder, IRecycleRetryHolder
{
    void SetStartData(int equipmentCapacity, int generalCapacity, Price.Price expansionPrice, int expansionAmount);

    /// <summary>Comes to hold exactly these items, and keeps the objects that screens are bound to wherever it can.</summary>
    void SetItems(IEnumerable<Item> actual);
    void AddRangeItems(IEnumerable<IItem> added);
    void RemoveRangeItems(IEnumerable<IItem> removed);
    void SetItemIsLocked(ulong itemId, bool value);
    void SetInventoryCapacity(InventoryState tab, int value);
    TalismanItem? GetTalisman(ulong talismanId);
}
