namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A collection from which items can be taken. If only a part of a stack is taken, this part gets a new ID.</summary>
public partial class ItemsHolder : ItemsHolderGreedy
{
    private readonly IdGenerator idGenerator;

    public ItemsHolder(IdGenerator idGenerator, params InventoryItemEnum[] itemTypes)
        : this([], idGenerator, itemTypes)
    {
    }

    public ItemsHolder(IEnumerable<Item> items, IdGenerator idGenerator, params InventoryItemEnum[] itemTypes)
        : base(items, itemTypes)
    {
        this.idGenerator = idGenerator ?? throw new ArgumentNullException(nameof(idGenerator));
        foreach (Item item in Items)
            RequireAccepted(item, nameof(items));
    }

    public Item Take(ulong itemId) => Take(itemId, out _);

    public StackableItem Take(ulong itemId, int amount) => Take(itemId, amount, out _);

    public Item Take(string key) => Take(key, out _);

    public StackableItem Take(string key, int amount) => Take(key, amount, out _);

    /// <summary>Takes an item or a whole stack.</summary>
    public Item Take(ulong itemId, out TakeResult result)
    {
        Item item = GetItem<Item>(itemId);
        items.Remove(itemId);
        result = new TakeResult([], [item]);

        AnnounceCounts(item.Key);
        return item;
    }

    /// <summary>Takes items from one stack. They get a new ID unless the whole stack is taken.</summary>
    public StackableItem Take(ulong itemId, int amount, out TakeResult result)
    {
        if (amount < 1) throw new ArgumentException(nameof(amount));
        StackableItem held = GetItem<StackableItem>(itemId);
        if (held.Count < amount)
        {
            throw new ArgumentException(
                $"StackableItem you trying to Subtract is {held.Count} Count, but {amount} requested.", nameof(amount));
        }

        StackableItem taken = amount == held.Count ? held : held.GetStack(amount, idGenerator);
        result = new TakeResult();
        Reduce(held, amount, result);

        AnnounceCounts(held.Key);
        return taken;
    }

    /// <summary>Takes the first item with this key. Throws an exception if it can be stacked.</summary>
    public Item Take(string key, out TakeResult result)
    {
        if (!Contains(key, 1)) throw new InvalidOperationException($"Holder does not contain item {key} key.");

        Item first = Find(key)!;
        if (first is StackableItem)
        {
            throw new InvalidOperationException(
                $"Item {key} key is StackableItem that is not supported in this method, use its appropriate overload instead.");
        }

        return Take(first.Id, out result);
    }

    /// <summary>
    /// Takes the given number of items from the stacks with this key, oldest stack first. The result is always a new stack.
    /// </summary>
    public StackableItem Take(string key, int amount, out TakeResult result)
    {
        if (amount < 1) throw new ArgumentException(nameof(amount));
        if (!Contains(key, amount)) throw new InvalidOperationException($"Holder does not contain item {key} key {amount} amount.");

        StackableItem taken = ((StackableItem)Find(key)!).GetStack(amount, idGenerator);
        result = new TakeResult();
        int missing = amount;
        while (missing > 0)
        {
            var held = (StackableItem)Find(key)!;
            int share = Math.Min(missing, held.Count);
            Reduce(held, share, result);
            missing -= share;
        }

        AnnounceCounts(key);
        return taken;
    }

    private void Reduce(StackableItem held, int amount, TakeResult result)
    {
        if (amount == held.Count)
        {
            items.Remove(held.Id);
            result.RemovedItems.Add(held);
        }
        else
        {
            held.Subtract(amount);
            result.ChangedItems.Add(held);
        }
    }
}
