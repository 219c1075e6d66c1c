namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An offer of a talisman in the shop. The number of purchases can be limited.</summary>
public sealed class ShopTalismanOffersMap : ShopOffersTableBase
{
    public string TalismanKey { get; init; } = "";
    public int TalismanLevel { get; init; }

    /// <summary>The number of times that each player can buy the offer. With 0 or less, there is no limit.</summary>
    [DataName("OfferMaxBuyoutAmount")]
    public int MaxBuyoutAmount { get; init; }

    /// <summary>The required workshop level. 0 means that the offer never appears.</summary>
    [DataName("OfferForgeUnlockLvL")]
    public int ForgeUnlockLevel { get; init; }
}
