namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One level of the manor's resource stores.</summary>
public sealed class StuffBarrackStorage : BaseItem
{
    [Unique, Climbed]
    public int Level { get; init; }

    /// <summary>The scrap that it costs to reach the level.</summary>
    [Within(0), MayBeFree]
    public int UpgradeCost { get; init; }

    [DataDictValues("Capacity")]
    public IReadOnlyDictionary<ResourceEnum, int> Capacity { get; init; } = new Dictionary<ResourceEnum, int>();

    /// <summary>The factor on the price in coins of a resource in the shop, whose amount grows with the store as well.</summary>
    [Within(0.01)]
    public float OfferCostModSoft { get; init; }

    /// <summary>The same for a price in gems.</summary>
    [Within(0.01)]
    public float OfferCostModHard { get; init; }
}
