namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An offer in the shop that depends on the level of the tavern.</summary>
public sealed class ShopBarOffersTable : ShopItemOffersTableBase
{
    [DataName("OfferTavernLevelUnlock")]
    public int TavernLevelUnlock { get; init; }

    /// <summary>The first tavern level at which the offer is no longer available.</summary>
    [DataName("OfferTavernLevelLock")]
    public int TavernLevelLock { get; init; }
}
