using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.ViewModel.Currencies;
using Brassfold.Cinderlot.ViewModel.Timer;

namespace Brassfold.Cinderlot.ViewModel.Shop;

/// <summary>A screen that lists special offers and opens the one that is tapped.</summary>
public interface IShowSpecialOfferPopupViewModel
{
    IReadOnlyModelItemList<ISpecialOfferViewModel> SpecialOffers { get; }
    void ShowSpecialOfferPopup(ISpecialOfferViewModel specialOfferViewModel, OfferShowEnum source);
}

/// <summary>The shop's screen.</summary>
public interface IShopViewModel : IInteractableViewModel, IShowSpecialOfferPopupViewModel
{
    ITimerViewModel DeliveryTimer { get; }

    /// <summary>Whether anything can be bought for real money.</summary>
    bool HasStore { get; }

    IReadOnlyModelItem<ShopTab> Tab { get; }

    /// <summary>Only the tabs of common offers can be refilled.</summary>
    IReadOnlyModelItem<bool> IsRefreshButtonActive { get; }

    IReadOnlyModelItem<bool> IsRefreshPanelActive { get; }
    IReadOnlyModelItemList<ICommonOfferViewModel> SoftCommonOffers { get; }
    IReadOnlyModelItemList<ICommonOfferViewModel> HardCommonOffers { get; }
    IReadOnlyModelItemList<IHardOfferViewModel> HardOffers { get; }
    IVendorViewModel VendorViewModel { get; }
    ICurrencyViewModel SoftViewModel { get; }
    ICurrencyViewModel HardViewModel { get; }
    IReadOnlyModelItem<bool> IsBrowserButtonActive { get; }

    /// <summary>Closes the refill panel if it is open, else the shop.</summary>
    void Leave();

    /// <summary>Opens or closes the refill panel.</summary>
    void Refresh();

    void OpenMarketTab();
    void OpenHardTab();
    void OpenSoftTab();
    void ShowVendorInfoWindow();
    void PurchaseOffer(ulong id);
    void ShowOfferInfo(ulong offerId);
    void OnBrowserButtonClick();
}
