namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Holds items of every kind up to a total weight.</summary>
public sealed class CarTrunkItemsHolder : ItemsHolder
{
    /// <summary>The items are not weighed: a saved trunk keeps its load, also when the tables have made it heavier.</summary>
    public CarTrunkItemsHolder(int capacity, IEnumerable<Item> items, IdGenerator idGenerator)
        : base(items, idGenerator) =>
        MaxWeight = capacity >= 0 ? capacity : throw new ArgumentException("Capacity can't be negative", nameof(capacity));

    public int MaxWeight { get; private set; }

    /// <summary>Negative when the trunk was loaded from a save with more than fits.</summary>
    public int FreeWeight => MaxWeight - WeightOf(Items);

    /// <summary>Takes all of the items or none.</summary>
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
