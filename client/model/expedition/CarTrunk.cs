/*
 * Holds the loot of one car as observable values. ICarTrunk is the view for readers, while
 * ICarTrunkInternal adds the changes. Items are found by id, and an unknown id throws before
 * anything changes. Dump and Clear both empty the items, but only Clear also resets the amounts
 * and the two flags.
 */
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Expedition;

public interface ICarTrunk
{
    IReadOnlyModelItemList<IItem> Items { get; }
    IReadOnlyModelItem<int> Soft { get; }
    IReadOnlyModelItem<int> Exp { get; }

    /// <summary>Whether the player has doubled the coins and the experience by watching a video.</summary>
    IReadOnlyModelItem<bool> Doubled { get; }

    /// <summary>Whether the player has thrown the items away since the last login.</summary>
    IReadOnlyModelItem<bool> Dumped { get; }
}

public interface ICarTrunkInternal : ICarTrunk, IItemsHolder
{
    void AddSoft(int amount);
    void AddExp(int amount);
    void SetItems(IEnumerable<Item> newItems);
    void SetDoubled();

    /// <summary>Throws the items away, but keeps the coins and the experience.</summary>
    void Dump();

    void Clear();
}

/// <summary>The loot that a car brings back from an expedition.</summary>
public sealed class CarTrunk(IEnumerable<Item> items, int soft, int exp, bool doubled) : ICarTrunkInternal
{
    private readonly ModelItemList<Item> items = new(items);
    private readonly ModelItem<int> soft = new(soft);
    private readonly ModelItem<int> exp = new(exp);
    private readonly ModelItem<bool> doubled = new(doubled);
    /// <summary>
    /// Not a constructor parameter, so a newly created trunk always starts as not dumped.
    /// </summary>
    private readonly ModelItem<bool> dumped = new(false);

    public CarTrunk() : this([], 0, 0, doubled: false)
    {
    }

    public IReadOnlyModelItemList<IItem> Items => items;
    public IReadOnlyModelItem<int> Soft => soft;
    public IReadOnlyModelItem<int> Exp => exp;
    public IReadOnlyModelItem<bool> Doubled => doubled;
    public IReadOnlyModelItem<bool> Dumped => dumped;

    public void AddItem(Item item) => items.Add(item);

    public IItem RemoveItem(ulong id)
    {
        Item item = Find(id);
        items.Remove(item);
        return item;
    }

    public void ChangeItem(Item item)
    {
        // Both the stored and the passed item must be stackable. The stored object stays in the
        // list and only takes over the new count: a stack of 5 that is changed with a count of 3
        // holds 3, not 8.
        if ((Find(item.Id), item) is not (StackableItem existing, StackableItem changed))
            throw new NotImplementedException($"{item.Key} cannot be stacked, so its count cannot change");
        existing.SetCount(changed.Count.Value);
    }

    /// <summary>
    /// Replaces the items only; the amounts and both flags keep their values.
    /// </summary>
    public void SetItems(IEnumerable<Item> newItems) => items.Set([.. newItems]);

    public void AddSoft(int amount) => soft.Value += amount;

    public void AddExp(int amount) => exp.Value += amount;

    /// <summary>
    /// Sets the flag only. The amounts are not multiplied here, so the extra coins and experience
    /// have to be added separately.
    /// </summary>
    public void SetDoubled() => doubled.Set(true);

    public void Dump()
    {
        items.ClearCollection();
        dumped.Set(true);
    }

    /// <summary>
    /// Both flags are reset too, or the loot of the next trip would already count as doubled or
    /// dumped.
    /// </summary>
    public void Clear()
    {
        items.ClearCollection();
        soft.Set(0);
        exp.Set(0);
        doubled.Set(false);
        dumped.Set(false);
    }

    private Item Find(ulong id) =>
        items.FirstOrDefault(item => item.Id == id) ?? throw new InvalidOperationException($"The trunk does not contain item {id}");
}
