namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An offer that the shop contains only at certain levels of the tavern.</summary>
public sealed class ShopBarOffersTable : ShopItemOffersTableBase
{
    [DataName("OfferTavernLevelUnlock")]
    public int TavernLevelUnlock { get; init; }

    /// <summary>The first tavern level at which the offer is no longer available.</summary>
    [DataName("OfferTavernLevelLock")]
    public int TavernLevelLock { get; init; }
}
