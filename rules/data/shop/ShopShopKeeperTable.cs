namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One level of the shopkeeper, with the bonus that it gives to the player.</summary>
[NeedsRows]
public sealed class ShopShopKeeperTable : BaseItem
{
    [Unique, Consecutive, DataName("LvL")]
    public int Level { get; init; }

    /// <summary>The total experience that the level requires.</summary>
    public int Experience { get; init; }

    public VendorBonus BonusType { get; init; }

    /// <summary>
    /// The size of the bonus: the share by which a price decreases, or the number by which the quantity of an offer increases.
    /// </summary>
    public float BonusAmount { get; init; }
}
