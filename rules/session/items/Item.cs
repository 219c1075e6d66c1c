namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The base class of all items. An item is identified by its <see cref="Id"/>, which a clone keeps.</summary>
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

    /// <summary>The number of items that this object represents: the size of a stack, or 1 for an item that cannot be stacked.</summary>
    public virtual int Units => 1;

    /// <summary>Creates a copy with the same ID. Classes with parts that can change also copy these parts.</summary>
    public virtual Item Clone() => (Item)MemberwiseClone();

    public override string ToString() =>
        $"Item type: {GetType().Name}; enumtype: {ItemType}; id - {Id}; key: {Key}; rarity: {Rarity}; weight: {Weight}";

    internal void SetId(ulong id) => Id = id;
}
