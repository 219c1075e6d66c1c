using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Warehouse;

// PENDING(things)
public interface IWarehouseModel
{
    IReadOnlyModelItemList<IItem> Items { get; }

    int Peek(string key);
    int GetRequirededCapacityUpgrades(IEnumerable<IItem> items);
    Price.IPrice PriceForUpgradedToFit(int upgrades);
}
