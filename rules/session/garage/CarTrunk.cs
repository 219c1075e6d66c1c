namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The loot in a car. The player receives it when he unloads the car in town.</summary>
public sealed class CarTrunk(int maxWeight, IdGenerator idGenerator, IEnumerable<Item> items, int soft, int exp, bool doubled)
{
    public CarTrunk(int maxWeight, IdGenerator idGenerator) : this(maxWeight, idGenerator, [], soft: 0, exp: 0, doubled: false)
    {
    }

    public int Soft { get; private set; } = NotNegative(soft, nameof(soft));

    public int Exp { get; private set; } = NotNegative(exp, nameof(exp));

    public CarTrunkItemsHolder Items { get; } = new(maxWeight, items, idGenerator);

    /// <summary>Whether the player has doubled the currencies of this trip by watching an ad.</summary>
    public bool Doubled { get; private set; } = doubled;

    public void Put(Item item) => Put(item, out _);

    public void Put(Item item, out ItemsHolder.PutResult result)
    {
        ArgumentNullException.ThrowIfNull(item);
        Items.Put(out result, item);
    }

    public Item Take(ulong itemId) => Items.Take(itemId);

    public StackableItem Take(string key, int amount) => Items.Take(key, amount);

    public Item Take(string key, out ItemsHolder.TakeResult result) => Items.Take(key, out result);

    public StackableItem Take(string key, int amount, out ItemsHolder.TakeResult result) => Items.Take(key, amount, out result);

    public bool Contains(ulong itemId) => Items.Contains(itemId);

    public bool Contains(string key, int amount) => Items.Contains(key, amount);

    public void AddSoft(int amount) => Soft = int.CreateSaturating((long)Soft + NotNegative(amount, nameof(amount)));

    public void AddExp(int amount) => Exp = int.CreateSaturating((long)Exp + NotNegative(amount, nameof(amount)));

    public void SetDoubled() => Doubled = true;

    /// <summary>Empties the trunk for the next trip, without raising events.</summary>
    public void Clear()
    {
        Items.Clear();
        Soft = 0;
        Exp = 0;
        Doubled = false;
    }

    private static int NotNegative(int value, string name) =>
        value >= 0 ? value : throw new ArgumentOutOfRangeException(name, "can't be negative");
}
