namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A chest in the shop that players can buy only a limited number of times in each period.</summary>
public sealed class ShopGoldOffers : ShopOffersTableBase
{
    /// <summary>The key of the chest.</summary>
    public string ItemKey { get; init; } = "";

    /// <summary>The maximum number of purchases in each period.</summary>
    [Within(1)]
    public int ItemAmount { get; init; }

    /// <summary>The length of this period in hours. The first purchase starts it.</summary>
    public int OfferRefreshTime { get; init; }

    internal override IReadOnlyList<CurrencyEnum> Shelves => [CurrencyEnum.Hard];
}
