namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One level of the shopkeeper.</summary>
[NeedsRows]
public sealed class ShopShopKeeperTable : BaseItem
{
    [Unique, Climbed, DataName("LvL")]
    public int Level { get; init; }

    /// <summary>The total experience from which the level holds.</summary>
    public int Experience { get; init; }

    public VendorBonus BonusType { get; init; }

    /// <summary>A fraction of the price or, for more goods, their number.</summary>
    public float BonusAmount { get; init; }
}
