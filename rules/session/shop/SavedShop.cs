namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>The data of a shop that is saved for its player.</summary>
public sealed record SavedShop
{
    public required IEnumerable<CommonOffer> SoftCommonStock { get; init; }
    public required IEnumerable<CommonOffer> HardCommonStock { get; init; }
    public required IEnumerable<SpecialOffer> SpecialStock { get; init; }
    public required IVendor Vendor { get; init; }

    /// <summary>The time of the next free refresh, in ticks.</summary>
    public required long NextUpdateDateTime { get; init; }

    public required IReadOnlyDictionary<ServiceTypeEnum, int> ManualRefreshIndex { get; init; }
    public required IEnumerable<string> ExpiredSpecialOffers { get; init; }
    public required IEnumerable<string> PurchasedSpecialOffers { get; init; }
    public required IEnumerable<KeyValuePair<string, int>> PurchasedTalismanOffersLimited { get; init; }
    public required IEnumerable<GoldOfferLimit> OfferTimersLimited { get; init; }
    public required decimal CurrencyRealSpent { get; init; }
    public required IEnumerable<KeyValuePair<string, int>> LastIndexDailyOffers { get; init; }

    /// <summary>The start of the last day for which the shop has updated the daily offers.</summary>
    public required DateTime DailyOfferTimer { get; init; }
}
