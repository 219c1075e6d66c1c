using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.ViewModel.Currencies;
using Brassfold.Cinderlot.ViewModel.Timer;

namespace Brassfold.Cinderlot.ViewModel.Shop;

/// <summary>A screen that lists special offers and opens the one that the player clicks.</summary>
public interface IShowSpecialOfferPopupViewModel
{
    IReadOnlyModelItemList<ISpecialOfferViewModel> SpecialOffers { get; }
    void ShowSpecialOfferPopup(ISpecialOfferViewModel specialOfferViewModel, OfferShowEnum source);
}

/// <summary>View-model of the shop in the town, with three tabs and a panel that refills the offers.</summary>
public interface IShopViewModel : IInteractableViewModel, IShowSpecialOfferPopupViewModel
{
    ITimerViewModel DeliveryTimer { get; }

    /// <summary>Whether the player can buy anything for real money.</summary>
    bool HasStore { get; }

    IReadOnlyModelItem<ShopTab> Tab { get; }

    /// <summary>Whether the selected tab can be refilled. Only tabs with common offers can.</summary>
    IReadOnlyModelItem<bool> IsRefreshButtonActive { get; }

    IReadOnlyModelItem<bool> IsRefreshPanelActive { get; }
    IReadOnlyModelItemList<ICommonOfferViewModel> SoftCommonOffers { get; }
    IReadOnlyModelItemList<ICommonOfferViewModel> HardCommonOffers { get; }
    IReadOnlyModelItemList<IHardOfferViewModel> HardOffers { get; }
    IVendorViewModel VendorViewModel { get; }
    ICurrencyViewModel SoftViewModel { get; }
    ICurrencyViewModel HardViewModel { get; }
    IReadOnlyModelItem<bool> IsBrowserButtonActive { get; }

    /// <summary>Closes the refill panel if it is open, otherwise the shop.</summary>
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
