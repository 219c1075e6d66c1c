namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An upgrade of one car stat that the workshop can make.</summary>
public sealed class CraftCarUpgradeTable : BaseItem, ICraftTable, IReceiptMap
{
    [Unique]
    public string Key { get; init; } = "";

    /// <summary>The level of the stat that the upgrade reaches. Each needs the one before.</summary>
    public int Level { get; init; }

    public CarStatsEnum UpgradeType { get; init; }
    public int UpgradeAmount { get; init; }

    /// <summary>The workshop level that teaches it.</summary>
    [DataName("WokshopUnlockLevel")]
    public int ForgeLevel { get; init; }

    public DrawingType DrawingType => DrawingType.CarUpgrade;
}
