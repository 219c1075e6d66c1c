namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The balance constants of the tavern: the time between new recruits and the price of additional places for heroes.</summary>
public sealed class TavernStruct
{
    public float MercenaryRefreshDelay { get; init; }
    public int CapacityUpgradeCost { get; init; }

    /// <summary>The number by which one purchase increases the maximum number of the player's heroes.</summary>
    public int ExtraCapacity => 5;
}
