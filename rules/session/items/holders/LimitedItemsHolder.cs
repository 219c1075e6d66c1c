namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>
/// A collection with a limited capacity, for which each item in a stack counts. With <c>force</c>, items can be added even if the
/// collection is full.
/// </summary>
public sealed class LimitedItemsHolder : ItemsHolder
{
    public LimitedItemsHolder(int capacity, IdGenerator idGenerator, params InventoryItemEnum[] itemTypes)
        : this(capacity, [], idGenerator, force: false, itemTypes)
    {
    }

    public LimitedItemsHolder(
        int capacity, IEnumerable<Item> items, IdGenerator idGenerator, bool force, params InventoryItemEnum[] itemTypes)
        : base(items, idGenerator, itemTypes)
    {
        if (capacity < 0) throw new ArgumentException("Capacity can't be negative", nameof(capacity));
        if (!force && Items.Count > capacity)
        {
            throw new ArgumentException(
                $"Items count {Items.Count} must be less or equal to capacity {capacity}. "
                + "Set force to true if you want to allow overflow.");
        }

        Capacity = capacity;
    }

    public int Capacity { get; private set; }

    public int FreeSpace => Math.Max(0, Capacity - Count);

    public void Put(Item item, bool force) => Put(out _, force, item);

    public override void Put(out PutResult result, params Item[] collection) => Put(out result, force: false, collection);

    public void Put(out PutResult result, bool force, params Item[] collection)
    {
        if (!force) RequireRoom(collection.Sum(item => (long)item.Units));
        base.Put(out result, collection);
    }

    /// <summary>
    /// Whether this number of items would fit if <paramref name="addedSpace"/> were added to the capacity. Each item in a stack counts.
    /// </summary>
    public bool HasRoom(long units, long addedSpace) => units <= Math.Max(0, Capacity - Count + addedSpace);

    /// <summary>
    /// Throws an exception if this number of items does not fit, even after <paramref name="unitsLeaving"/> other items were removed. Each
    /// item in a stack counts.
    /// </summary>
    public void RequireRoom(long units, int unitsLeaving = 0)
    {
        if (!HasRoom(units, unitsLeaving)) throw new InvalidOperationException("LimitedItemsHolder.Put exception. No free space");
    }

    public void SetCapacity(int value, bool force = false)
    {
        if (value < 0) throw new ArgumentException("Capacity can't be negative", nameof(value));
        if (!force && value < Count)
        {
            throw new ArgumentException(
                $"Value {value} must be greater or equal to Count {Count}. Set force to true if you want to allow overflow.");
        }

        Capacity = value;
    }
}
