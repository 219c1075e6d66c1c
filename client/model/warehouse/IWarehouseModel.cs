using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Warehouse;

// PENDING(things)
public interface IWarehouseModel
{
    IReadOnlyModelItemList<IItem> Items { get; }

    int Peek(string key);
    IReadOnlyDictionary<InventoryState, int> GetRequirededCapacityUpgrades(IEnumerable<IItem> items);
    Price.IPrice PriceForUpgradedToFit(IReadOnlyDictionary<InventoryState, int> need);
    bool HaveEnoughSpace(IEnumerable<IItem> items);
}

public interface IWarehouseModelInternal : IWarehouseModel, IItemsHolder;
