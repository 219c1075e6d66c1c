namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A chest that players can buy only a limited number of times.</summary>
public sealed class ShopGoldOffers : ShopOffersTableBase
{
    /// <summary>The key of the chest.</summary>
    public string ItemKey { get; init; } = "";

    /// <summary>The number of purchases before the offer is refreshed.</summary>
    [Within(1)]
    public int ItemAmount { get; init; }

    /// <summary>The hours until the offer is refreshed.</summary>
    public int OfferRefreshTime { get; init; }

    internal override IReadOnlyList<CurrencyEnum> Shelves => [CurrencyEnum.Hard];
}
