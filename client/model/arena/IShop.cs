using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.Model.Arena;

/// <summary>The shop in the arena, which accepts victory tokens.</summary>
public interface IShop : IDealer
{
    IReadOnlyModelItemList<ICommonOffer> Offers { get; }
    IReadOnlyModelItem<IPrice?> VictoryTokenRefreshPrice { get; }

    /// <summary>
    /// The position in the price list of the next refresh for victory tokens. It returns to the start when the timer renews the offers.
    /// </summary>
    int VictoryTokenRefreshIndex { get; }

    IReadOnlyModelItem<IPrice?> HardRefreshPrice { get; }
    int HardRefreshIndex { get; }
    ITimerModel ResreshTimer { get; }

    void ShowOfferInfo(ulong offerId);

    /// <summary>Requests new offers from the server when the timer for them has ended.</summary>
    void TimerService_OnTimerDelegate();

    void RefreshForVictoryTokens();

    void RefreshForHard();
}

/// <summary>The methods of the arena's shop that the client session calls.</summary>
public interface IShopInternal : IShop
{
    void SetTimer(TimerInitializeData timer);

    /// <summary>Replaces the offers and allows purchases again.</summary>
    void SetOffers(IEnumerable<CommonOffer> offers);

    void SetVictoryTokensRefreshPrice(IPrice price, int refreshIndex);

    void SetHardRefreshPrice(IPrice price, int refreshIndex);

    void AddReservedOffer(CommonOffer offer);

    void PurchaseCompleted(ulong offerId);

    void RemoveOffer(ulong offerId);

    void SetOfferQuantity(ulong offerId, int quantity);
}
