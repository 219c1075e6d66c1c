namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One level of the manor's resource stores.</summary>
public sealed class StuffBarrackStorage : BaseItem
{
    [Unique, Climbed]
    public int Level { get; init; }

    [Within(0)]
    public int UpgradeCost { get; init; }

    [DataDictValues("Capacity")]
    public IReadOnlyDictionary<ResourceEnum, int> Capacity { get; init; } = new Dictionary<ResourceEnum, int>();

    public float OfferCostModSoft { get; init; }
    public float OfferCostModHard { get; init; }
}
