namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>What all items share. Holders tell items apart by <see cref="Id"/>, which a clone keeps.</summary>
public abstract class Item : IItem, ICloneable<Item>
{
    protected Item(ulong id, string key, RarityEnum rarity, int weight)
    {
        if (string.IsNullOrEmpty(key)) throw new ArgumentException(nameof(key));
        if (rarity == RarityEnum.None) throw new ArgumentException("RarityEnum.None is not a rarity actually", nameof(rarity));
        if (weight <= 0) throw new ArgumentException("Weight must be positive", nameof(weight));

        Id = id;
        Key = key;
        Rarity = rarity;
        Weight = weight;
    }

    public abstract InventoryItemEnum ItemType { get; }

    public ulong Id { get; private set; }

    public string Key { get; }

    public RarityEnum Rarity { get; }

    public int Weight { get; }

    /// <summary>The room that it takes in a holder: the count of a stack, else 1.</summary>
    public virtual int Units => 1;

    /// <summary>A copy under the same id. Kinds with parts that can change give the copy its own.</summary>
    public virtual Item Clone() => (Item)MemberwiseClone();

    public override string ToString() =>
        $"Item type: {GetType().Name}; enumtype: {ItemType}; id - {Id}; key: {Key}; rarity: {Rarity}; weight: {Weight}";

    internal void SetId(ulong id) => Id = id;
}
