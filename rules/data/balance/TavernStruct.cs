namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The refresh time and the additional places of the tavern.</summary>
public sealed class TavernStruct
{
    public float MercenaryRefreshDelay { get; init; }
    public int CapacityUpgradeCost { get; init; }

    /// <summary>The number of places that one purchase adds.</summary>
    public int ExtraCapacity => 5;
}
