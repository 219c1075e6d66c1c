namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One level of the manor's storage for resources.</summary>
public sealed class StuffBarrackStorage : BaseItem
{
    [Unique, Consecutive]
    public int Level { get; init; }

    /// <summary>The price of this level in scrap.</summary>
    [Within(0), MayBeFree]
    public int UpgradeCost { get; init; }

    [DataDictValues("Capacity"), Within(0)]
    public IReadOnlyDictionary<ResourceEnum, int> Capacity { get; init; } = new Dictionary<ResourceEnum, int>();

    /// <summary>The factor by which the shop multiplies the price in coins for resources when the storage has this level.</summary>
    [Within(0.01)]
    public float OfferCostModSoft { get; init; }

    /// <summary>The factor by which the shop multiplies the price in gems for resources when the storage has this level.</summary>
    [Within(0.01)]
    public float OfferCostModHard { get; init; }
}
