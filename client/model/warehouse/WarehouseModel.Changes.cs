/*
 * Keeps the item list, the stored unit counts, the capacities and the recycle flag in step with
 * incoming data. SetItems reconciles the whole list with a full set, while the smaller methods
 * add, remove or change entries. Additions and removals pass through AddRangeItems and
 * RemoveRangeItems; these and ChangeItem end in Recount, because the counts are stored and not
 * computed when read.
 */
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Warehouse;

// This part changes the items and the capacity of the warehouse. The server reports most changes. If a hero equips or removes an item,
// the list of items changes before the server has received the request.
public sealed partial class WarehouseModel
{
    public void SetStartData(int equipmentCapacity, int generalCapacity, Price.Price expansionPrice, int expansionAmount)
    {
        equipment.Capacity.Set(equipmentCapacity);
        general.Capacity.Set(generalCapacity);
        this.expansionPrice.Set(expansionPrice);
        this.expansionAmount.Set(expansionAmount);
        canRecycle.Set(true);
    }

    public void SetItems(IEnumerable<Item> actual)
    {
        // Holds all received items by ID, not just the missing ones; kept later marks those that
        // need no adding. A duplicate ID makes the constructor throw before the list is touched.
        var missing = new OrderedDictionary<ulong, Item>(actual.Select(item => KeyValuePair.Create(item.Id, item)));
        HashSet<ulong> kept = [];
        List<IItem> outdated = [];
        foreach (IItem existing in items.ToArray())
        {
            // Refreshing in place preserves the existing object for whoever holds a reference to
            // it. With items 1 and 2 held and 2 and 3 received, 2 is refreshed, 1 is removed and 3
            // is added. If 2 cannot be refreshed, its old object is removed and the received one
            // is added.
            if (missing.TryGetValue(existing.Id, out Item? fresh) && ItemUpdater.TryRefresh(existing, fresh)) kept.Add(existing.Id);
            else outdated.Add(existing);
        }

        RemoveRangeItems(outdated);
        AddRangeItems(missing.Values.Where(item => !kept.Contains(item.Id)));
    }

    public void AddItem(Item item) => AddRangeItems([item]);

    public void AddRangeItems(IEnumerable<IItem> added)
    {
        items.AddRange(added);
        Recount();
    }

    public IItem RemoveItem(ulong id)
    {
        IItem existing = GetItem(id);
        RemoveRangeItems([existing]);
        return existing;
    }

    public void RemoveRangeItems(IEnumerable<IItem> removed)
    {
        foreach (IItem item in removed)
        {
            items.Remove(item);

            // The reforge window may still display a removed nanite, so its count is set to 0.
            (item as NaniteItem)?.SetCount(0);
        }

        Recount();
    }

    public void ChangeItem(Item item)
    {
        // Both objects must match the same case, so a stackable item paired with equipment throws.
        // An unknown ID already throws in GetItem.
        switch (GetItem(item.Id), item)
        {
            case (StackableItem existing, StackableItem changed):
                existing.SetCount(changed.Count.Value);
                break;
            case (EquipmentItem existing, EquipmentItem changed):
                existing.UpdateItem(changed);
                break;
            default:
                throw new NotImplementedException($"A {item.GetType().Name} cannot be changed in place");
        }

        Recount();
    }

    public void SetItemIsLocked(ulong itemId, bool value)
    {
        // Ends the block that SendLockChange set. This comes first because the early return and
        // the exception below would otherwise leave recycling disabled.
        canRecycle.Set(true);
        if (items.FirstOrDefault(item => item.Id == itemId) is not { } existing) return; // A hero may have equipped the item meanwhile.
        if (existing is not ILockableItem lockable) throw new ArgumentException($"Can't apply {existing.GetType().Name} lockable change");

        lockable.SetIsLocked(value);
    }

    public void SetInventoryCapacity(InventoryState tab, int value) => (tab switch
    {
        InventoryState.Equipment => equipment,
        InventoryState.General => general,
        InventoryState.Talismans or InventoryState.Quest => throw new ArgumentException($"Can't apply {tab} capacity change"),
    }).Capacity.Set(value);

    public TalismanItem? GetTalisman(ulong talismanId) => GetItem(talismanId) as TalismanItem;

    private IItem GetItem(ulong id) =>
        items.Value.Find(item => item.Id == id) ?? throw new InvalidOperationException($"Item {id} not found in inventory");

    private void Recount()
    {
        general.Count.Set(GetItemsCount(general, items));
        equipment.Count.Set(GetItemsCount(equipment, items));
    }
}
