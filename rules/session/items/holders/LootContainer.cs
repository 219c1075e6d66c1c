namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The loot of a battle that has not been put into the car yet.</summary>
public sealed class LootContainer(IdGenerator idGenerator, IEnumerable<Item> items)
{
    private readonly ItemsHolder holder = new(items, idGenerator);

    public LootContainer(IdGenerator idGenerator) : this(idGenerator, [])
    {
    }

    public IReadOnlyCollection<Item> Items => holder.Items;

    public void Clear() => holder.Clear();

    public void Put(IEnumerable<Item> items) => Put(items, out _);

    public void Put(IEnumerable<Item> items, out ItemsHolder.PutResult result)
    {
        ArgumentNullException.ThrowIfNull(items);
        holder.Put(out result, [.. items]);
    }

    public Item Take(ulong itemId) => Take(itemId, out _);

    public StackableItem Take(ulong itemId, int amount) => Take(itemId, amount, out _);

    public Item Take(string key) => Take(key, out _);

    public StackableItem Take(string key, int amount) => Take(key, amount, out _);

    public Item Take(ulong itemId, out ItemsHolder.TakeResult result) => Holding(itemId).Take(itemId, out result);

    public StackableItem Take(ulong itemId, int amount, out ItemsHolder.TakeResult result) =>
        Holding(itemId).Take(itemId, amount, out result);

    public Item Take(string key, out ItemsHolder.TakeResult result) =>
        Contains(key, 1) ? holder.Take(key, out result) : throw new InvalidOperationException($"holder does not contain {key} key item.");

    public StackableItem Take(string key, int amount, out ItemsHolder.TakeResult result) =>
        Contains(key, amount)
            ? holder.Take(key, amount, out result)
            : throw new InvalidOperationException($"holder does not contain {key} key item {amount} amount.");

    public int Peek(string key) => holder.Peek(key);

    public bool Contains(ulong itemId) => holder.Contains(itemId);

    public bool Contains(string key, int amount) => holder.Contains(key, amount);

    public override string ToString() => $"LootContainer: holder: {holder}";

    private ItemsHolder Holding(ulong itemId) =>
        Contains(itemId) ? holder : throw new InvalidOperationException($"holder does not contain {itemId} id item.");
}
