namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An offer of a talisman.</summary>
public sealed class ShopTalismanOffersMap : ShopOffersTableBase
{
    public string TalismanKey { get; init; } = "";
    public int TalismanLevel { get; init; }

    /// <summary>0 or less means no limit.</summary>
    [DataName("OfferMaxBuyoutAmount")]
    public int MaxBuyoutAmount { get; init; }

    /// <summary>0 means never.</summary>
    [DataName("OfferForgeUnlockLvL")]
    public int ForgeUnlockLevel { get; init; }
}
