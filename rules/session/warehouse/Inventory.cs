namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The player's warehouse. Its four tabs contain different kinds of items.</summary>
public sealed class Inventory
{
    private const string StartingMod = "mod_random_common";

    private readonly IngameEvents ingameEvents;
    private readonly ItemsHolder[] searchOrder;

    /// <summary>Creates an empty warehouse without capacity. For a new player, call <see cref="InitDefaultData"/> afterwards.</summary>
    public Inventory(IdGenerator idGenerator, IngameEvents ingameEvents)
        : this(idGenerator, ingameEvents, items: [], equipmentInventoryCapacity: 0, generalInventoryCapacity: 0)
    {
    }

    /// <summary>Creates the warehouse from saved data. It may contain more items than its capacity allows.</summary>
    public Inventory(
        IdGenerator idGenerator,
        IngameEvents ingameEvents,
        IEnumerable<Item> items,
        int equipmentInventoryCapacity,
        int generalInventoryCapacity)
    {
        this.ingameEvents = ingameEvents;

        ILookup<InventoryState, Item> tabs = items.ToLookup(item => WarehouseTabs.TabOf(item.ItemType));
        GeneralInventory = new(
            generalInventoryCapacity, tabs[InventoryState.General], idGenerator, force: true,
            WarehouseTabs.KindsIn(InventoryState.General));
        EquipmentInventory = new(
            equipmentInventoryCapacity, tabs[InventoryState.Equipment], idGenerator, force: true,
            WarehouseTabs.KindsIn(InventoryState.Equipment));
        TalismansInventory = new(tabs[InventoryState.Talismans], idGenerator, WarehouseTabs.KindsIn(InventoryState.Talismans));
        QuestInventory = new(tabs[InventoryState.Quest], idGenerator, WarehouseTabs.KindsIn(InventoryState.Quest));

        searchOrder = [GeneralInventory, QuestInventory, EquipmentInventory, TalismansInventory];
        foreach (ItemsHolder holder in searchOrder)
            holder.ItemAdded += item => ItemAdded?.Invoke(item);
    }

    public event ItemAddedDelegate? ItemAdded;

    public LimitedItemsHolder GeneralInventory { get; }

    public LimitedItemsHolder EquipmentInventory { get; }

    public ItemsHolder TalismansInventory { get; }

    public ItemsHolder QuestInventory { get; }

    public void InitDefaultData(IdGenerator idGenerator, ItemFactory itemFactory, IStuff stuff)
    {
        EquipmentInventory.SetCapacity(stuff.GlobalVariables.Storage.EquipmentCapacityBase);
        GeneralInventory.SetCapacity(stuff.GlobalVariables.Storage.WarehouseCapacityBase);
        GeneralInventory.Put(itemFactory.CreateModItem(StartingMod, 1, idGenerator));
    }

    public ItemsHolder GetItemsHolder(InventoryItemEnum itemType) =>
        Array.Find(searchOrder, holder => holder.ItemTypes.Contains(itemType))
        ?? throw new NotSupportedException($"{itemType} is not supported in GetItemsHolder");

    public void Put(Item item, bool force = false) => Put(item, out _, force);

    public void Put(Item item, out ItemsHolder.PutResult result, bool force = false)
    {
        ArgumentNullException.ThrowIfNull(item);
        result = PutOfOneKind(item.ItemType, [item], force);
        if (item is BlueprintItem blueprint) ingameEvents.Invoke(new RecipeReceivedIngameEvent(blueprint.ReceiptKey));
    }

    /// <summary>
    /// Adds the items one by one. Without <paramref name="force"/>, this can fail in the middle, so call <see
    /// cref="EnoughSpace(IEnumerable{Item})"/> first.
    /// </summary>
    public ItemsHolder.PutResult Put(IEnumerable<Item> items, bool force = false)
    {
        var merged = new ItemsHolder.PutResult();
        foreach (Item item in items.ToArray())
        {
            Put(item, out ItemsHolder.PutResult result, force);
            merged.Add(result);
        }

        return merged;
    }

    /// <summary>
    /// Adds the items and returns one result for each kind. Unlike the other methods, this one raises no <see
    /// cref="RecipeReceivedIngameEvent"/> for blueprints whose recipe the player already knows.
    /// </summary>
    public void Put(IEnumerable<Item> items, out ItemsHolder.PutResult[] results, bool force = false)
    {
        ArgumentNullException.ThrowIfNull(items);
        results = [.. items.GroupBy(item => item.ItemType).Select(kind => PutOfOneKind(kind.Key, [.. kind], force))];
    }

    public Item Take(ulong itemId) => Take(itemId, out _);

    public StackableItem Take(ulong itemId, int amount) => Take(itemId, amount, out _);

    public Item Take(string key) => Take(key, out _);

    public StackableItem Take(string key, int amount) => Take(key, amount, out _);

    public Item Take(ulong itemId, out ItemsHolder.TakeResult result) => HolderOf(itemId).Take(itemId, out result);

    public StackableItem Take(ulong itemId, int amount, out ItemsHolder.TakeResult result) =>
        HolderOf(itemId).Take(itemId, amount, out result);

    public Item Take(string key, out ItemsHolder.TakeResult result) => HolderOf(key, 1).Take(key, out result);

    public StackableItem Take(string key, int amount, out ItemsHolder.TakeResult result) =>
        HolderOf(key, amount).Take(key, amount, out result);

    /// <summary>Takes a single item, which may be a part of a stack.</summary>
    public Item TakeOne(ulong itemId, out ItemsHolder.TakeResult result) =>
        Get(itemId) is StackableItem ? Take(itemId, 1, out result) : Take(itemId, out result);

    /// <summary>Takes all given items. Stacks are taken completely.</summary>
    public ItemsHolder.TakeResult TakeAll(IReadOnlyCollection<Item> items)
    {
        var merged = new ItemsHolder.TakeResult();
        foreach (Item item in items)
        {
            Take(item.Id, out ItemsHolder.TakeResult result);
            merged.Add(result);
        }

        return merged;
    }

    public bool Contains(ulong itemId) => searchOrder.Any(holder => holder.Contains(itemId));

    public bool Contains(string key, int amount) => searchOrder.Any(holder => holder.Contains(key, amount));

    public Item Get(ulong itemId) => HolderOf(itemId).GetItem<Item>(itemId);

    /// <summary>Finds the first item or stack with this key. Throws an exception if there is none.</summary>
    public Item Get(string key) => HolderOf(key, 1).Find(key)!;

    public bool EnoughSpace(IEnumerable<Item> items) => EnoughSpace(items, _ => 0);

    /// <summary>
    /// Whether the items would fit if each tab had the additional space that <paramref name="placesToCome"/> returns for it.
    /// </summary>
    public bool EnoughSpace(IEnumerable<Item> items, Func<InventoryState, long> placesToCome) =>
        items.GroupBy(item => WarehouseTabs.TabOf(item.ItemType)).All(tab =>
            GetItemsHolder(tab.First().ItemType) is not LimitedItemsHolder limited
            || limited.HasRoom(tab.Sum(item => (long)item.Units), placesToCome(tab.Key)));

    internal int Count(string key) => searchOrder.Max(holder => holder.Peek(key));

    internal static InvalidOperationException NotHeld(string key) => new($"No holder contains {key} key item.");

    private ItemsHolder.PutResult PutOfOneKind(InventoryItemEnum kind, Item[] items, bool force)
    {
        ItemsHolder holder = GetItemsHolder(kind);
        ItemsHolder.PutResult result;
        if (holder is LimitedItemsHolder limited) limited.Put(out result, force, items);
        else holder.Put(out result, items);
        return result;
    }

    private ItemsHolder HolderOf(ulong itemId) =>
        Array.Find(searchOrder, holder => holder.Contains(itemId))
        ?? throw new InvalidOperationException($"No holder contains {itemId} id item.");

    private ItemsHolder HolderOf(string key, int amount) =>
        Array.Find(searchOrder, holder => holder.Contains(key, amount)) ?? throw NotHeld(key);
}
