namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>The shop as other features see it.</summary>
public interface IShop
{
    /// <summary>The reward for binding a social account.</summary>
    IReadOnlyList<OfferContent> FacebookRewardContent { get; }

    ReservationList<CommonOffer> SoftCommonStock { get; }

    /// <summary>Goods for hard currency.</summary>
    ReservationList<CommonOffer> HardCommonStock { get; }

    /// <summary>Hard currency for real money. It is never saved.</summary>
    ReservationList<HardOffer> HardStock { get; }

    ReservationList<SpecialOffer> SpecialStock { get; }

    IVendor Vendor { get; }

    /// <summary>The price step of the next paid refresh in each currency.</summary>
    IReadOnlyDictionary<ServiceTypeEnum, int> ManualRefreshIndex { get; }

    /// <summary>Counts the time until the common stocks are refilled for free.</summary>
    TimerInterval DeliveryTimer { get; }

    decimal CurrencyRealSpent { get; }

    void ReserveOffer(ulong offerId);
}
