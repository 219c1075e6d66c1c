using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.Model.Arena;

/// <summary>The arena's shop, which takes victory tokens.</summary>
public interface IShop : IDealer
{
    IReadOnlyModelItemList<ICommonOffer> Offers { get; }
    IReadOnlyModelItem<IPrice?> VictoryTokenRefreshPrice { get; }

    /// <summary>How often the stock has been replaced for this currency, which sets the next price.</summary>
    int VictoryTokenRefreshIndex { get; }

    IReadOnlyModelItem<IPrice?> HardRefreshPrice { get; }
    int HardRefreshIndex { get; }
    ITimerModel ResreshTimer { get; }

    void ShowOfferInfo(ulong offerId);

    /// <summary>Asks for the stock that has fallen due.</summary>
    void TimerService_OnTimerDelegate();

    void RefreshForVictoryTokens();

    void RefreshForHard();
}

/// <summary>The arena's shop as the client session writes it.</summary>
public interface IShopInternal : IShop
{
    void SetTimer(TimerInitializeData timer);

    /// <summary>Replaces the stock, and ends the wait for it.</summary>
    void SetOffers(IEnumerable<CommonOffer> offers);

    void SetVictoryTokensRefreshPrice(IPrice price, int refreshIndex);

    void SetHardRefreshPrice(IPrice price, int refreshIndex);

    void AddReservedOffer(CommonOffer offer);

    void PurchaseCompleted(ulong offerId);

    void RemoveOffer(ulong offerId);

    void SetOfferQuantity(ulong offerId, int quantity);
}
