namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>The player's shop in town, with its offers and timers.</summary>
public interface IShop
{
    /// <summary>The reward for linking a social account.</summary>
    IReadOnlyList<OfferContent> FacebookRewardContent { get; }

    ReservationList<CommonOffer> SoftCommonStock { get; }

    /// <summary>Offers that cost gems.</summary>
    ReservationList<CommonOffer> HardCommonStock { get; }

    /// <summary>Offers of gems for real money. They are never saved.</summary>
    ReservationList<HardOffer> HardStock { get; }

    ReservationList<SpecialOffer> SpecialStock { get; }

    IVendor Vendor { get; }

    /// <summary>The step in the price list for the next paid refresh, for each currency.</summary>
    IReadOnlyDictionary<ServiceTypeEnum, int> ManualRefreshIndex { get; }

    /// <summary>The timer that ends when the common offers are refreshed for free.</summary>
    TimerInterval DeliveryTimer { get; }

    decimal CurrencyRealSpent { get; }

    void ReserveOffer(ulong offerId);
}
