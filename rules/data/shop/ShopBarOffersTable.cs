namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An offer that depends on the level of the tavern.</summary>
public sealed class ShopBarOffersTable : ShopItemOffersTableBase
{
    [DataName("OfferTavernLevelUnlock")]
    public int TavernLevelUnlock { get; init; }

    /// <summary>The first level at which the offer is gone.</summary>
    [DataName("OfferTavernLevelLock")]
    public int TavernLevelLock { get; init; }
}
