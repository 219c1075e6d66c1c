namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Contains items of all kinds, up to a maximum total weight.</summary>
public sealed class CarTrunkItemsHolder : ItemsHolder
{
    /// <summary>
    /// Creates the trunk without checking the weight of the given items. A saved trunk therefore keeps its contents, even if the tables
    /// have made them heavier.
    /// </summary>
    public CarTrunkItemsHolder(int capacity, IEnumerable<Item> items, IdGenerator idGenerator)
        : base(items, idGenerator) =>
        MaxWeight = capacity >= 0 ? capacity : throw new ArgumentException("Capacity can't be negative", nameof(capacity));

    public int MaxWeight { get; private set; }

    /// <summary>The weight that can still be added. It is negative if a saved trunk contains too much.</summary>
    public int FreeWeight => MaxWeight - WeightOf(Items);

    /// <summary>Adds all items, or throws an exception if they are too heavy together.</summary>
    public override void Put(out PutResult result, params Item[] collection)
    {
        if (FreeWeight < WeightOf(collection)) throw new InvalidOperationException("Not enough space in car");
        base.Put(out result, collection);
    }

    public void SetWeight(int value)
    {
        if (value < WeightOf(Items)) throw new InvalidOperationException("You are trying to set less capacity than you have");
        MaxWeight = value;
    }

    private static int WeightOf(IEnumerable<Item> load) => int.CreateSaturating(load.Sum(item => (long)item.Weight * item.Units));
}
