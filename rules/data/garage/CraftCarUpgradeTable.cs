namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An upgrade of a car stat that the workshop can craft.</summary>
public sealed class CraftCarUpgradeTable : BaseItem, ICraftTable, IReceiptMap
{
    [Unique]
    public string Key { get; init; } = "";

    /// <summary>The level that the car stat reaches. Each upgrade requires the previous level.</summary>
    public int Level { get; init; }

    public CarStatsEnum UpgradeType { get; init; }
    public int UpgradeAmount { get; init; }

    /// <summary>The workshop level that unlocks the upgrade.</summary>
    [DataName("WokshopUnlockLevel")]
    public int ForgeLevel { get; init; }

    public DrawingType DrawingType => DrawingType.CarUpgrade;
}
