namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One level of the shopkeeper.</summary>
[NeedsRows]
public sealed class ShopShopKeeperTable : BaseItem
{
    [Unique, Consecutive, DataName("LvL")]
    public int Level { get; init; }

    /// <summary>The total experience that the level requires.</summary>
    public int Experience { get; init; }

    public VendorBonus BonusType { get; init; }

    /// <summary>A share of the price or, for a bonus of more offers, their number.</summary>
    public float BonusAmount { get; init; }
}
