namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>
/// A collection to which items can be added, but from which no single items can be taken. It can be limited to certain kinds of items,
/// keeps the order in which items are added, and combines equal items into stacks.
/// </summary>
public class ItemsHolderGreedy
{
    private static readonly InventoryItemEnum[] AllKinds = Enum.GetValues<InventoryItemEnum>();

    protected readonly OrderedDictionary<ulong, Item> items = [];

    /// <param name="itemTypes">The accepted kinds of items. If there are none, all kinds are accepted.</param>
    public ItemsHolderGreedy(params InventoryItemEnum[] itemTypes) => ItemTypes = itemTypes.Length > 0 ? itemTypes : AllKinds;

    /// <summary>Creates a collection that contains exactly these objects. They are neither copied nor combined into stacks.</summary>
    public ItemsHolderGreedy(IEnumerable<Item> items, params InventoryItemEnum[] itemTypes)
        : this(itemTypes)
    {
        ArgumentNullException.ThrowIfNull(items);
        if (items.TryGetNonEnumeratedCount(out int count)) this.items.EnsureCapacity(count);
        foreach (Item item in items)
            this.items.Add(item.Id, item);
    }

    /// <summary>
    /// Raised after items were added or taken. Handlers may change the collection again, because items from one quest can advance another
    /// quest.
    /// </summary>
    public event ItemsCountChangedDelegate? OnItemsCountChanged;

    public event ItemAddedDelegate? ItemAdded;

    public IReadOnlyList<InventoryItemEnum> ItemTypes { get; }

    /// <summary>The current items. This view changes with the collection, so copy it before you add or take items in a loop.</summary>
    public IReadOnlyCollection<Item> Items => items.Values;

    /// <summary>The total number of items. Each item in a stack counts.</summary>
    public int Count => items.Values.Sum(item => item.Units);

    public virtual void Put(Item item) => Put(out _, item);

    /// <summary>Adds copies of the items. The result contains the caller's objects or, for items added to a stack, this stack.</summary>
    public virtual void Put(out ItemsHolder.PutResult result, params Item[] collection)
    {
        foreach (Item item in collection)
            RequireAccepted(item, nameof(collection));

        result = new ItemsHolder.PutResult();
        foreach (Item item in collection)
            Store(item, result);

        AnnounceCounts(collection.Select(item => item.Key).Distinct());
        foreach (Item item in collection)
            ItemAdded?.Invoke(item);
    }

    public bool Contains(ulong itemId) => items.ContainsKey(itemId);

    public bool Contains(string key, int amount) => Peek(key) >= amount;

    /// <summary>The total number of items with this key. Each item in a stack counts.</summary>
    public int Peek(string key) => items.Values.Where(item => item.Key == key).Sum(item => item.Units);

    /// <summary>The first item with this key, or null if there is none.</summary>
    public Item? Find(string key) => items.Values.FirstOrDefault(item => item.Key == key);

    public T GetItem<T>(ulong itemId) where T : Item
    {
        if (!items.TryGetValue(itemId, out Item? item)) throw new NullReferenceException($"Item with id {itemId} not found!");

        return item as T
            ?? throw new InvalidCastException($"You try get wrong type! Item is {item.GetType().Name}, you try {typeof(T).Name}!");
    }

    /// <summary>Removes all items without raising events.</summary>
    public void Clear() => items.Clear();

    public override string ToString() =>
        $"Type: {GetType().Name}; count: {Count}; items:" + string.Concat(items.Select(pair => $"\n[{pair.Key}, {pair.Value}]"));

    protected void RequireAccepted(Item item, string parameterName)
    {
        if (!ItemTypes.Contains(item.ItemType))
            throw new ArgumentException($"Holder can not contain items with {item.ItemType} ItemType", parameterName);
    }

    protected void AnnounceCounts(params IEnumerable<string> keys) => OnItemsCountChanged?.Invoke(keys.ToDictionary(key => key, Peek));

    private void Store(Item item, ItemsHolder.PutResult result)
    {
        // A table row may have the amount 0. Without this check, the collection could contain an empty stack.
        if (item.Units == 0) return;

        if (item is StackableItem stack && Find(item.Key) is StackableItem held)
        {
            held.Add(stack.Count);
            if (!result.ChangedItems.Contains(held)) result.ChangedItems.Add(held);
            return;
        }

        items.TryAdd(item.Id, item.Clone());
        result.AddedItems.Add(item);
    }
}
