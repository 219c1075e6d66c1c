namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A chest of which a limited number is on sale.</summary>
public sealed class ShopGoldOffers : ShopOffersTableBase
{
    /// <summary>The key of a chest.</summary>
    public string ItemKey { get; init; } = "";

    /// <summary>How many may be bought before the refresh.</summary>
    [Within(1)]
    public int ItemAmount { get; init; }

    /// <summary>In hours.</summary>
    public int OfferRefreshTime { get; init; }

    internal override IReadOnlyList<CurrencyEnum> Shelves => [CurrencyEnum.Hard];
}
