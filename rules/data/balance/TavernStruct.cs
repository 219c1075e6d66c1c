namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The tavern's refresh and its extra places.</summary>
public sealed class TavernStruct
{
    public float MercenaryRefreshDelay { get; init; }
    public int CapacityUpgradeCost { get; init; }

    /// <summary>The places that one purchase adds.</summary>
    public int ExtraCapacity => 5;
}
