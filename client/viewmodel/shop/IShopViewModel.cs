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

/// <summary>View-model of the shop in the town, with three tabs and a panel in which the player requests new offers.</summary>
public interface IShopViewModel : IInteractableViewModel, IShowSpecialOfferPopupViewModel
{
    ITimerViewModel DeliveryTimer { get; }

    /// <summary>Whether the player can buy anything for real money.</summary>
    bool HasStore { get; }

    IReadOnlyModelItem<ShopTab> Tab { get; }

    /// <summary>
    /// Whether the player can request new offers for the selected tab. This is impossible on the tab with packs for real money.
    /// </summary>
    IReadOnlyModelItem<bool> IsRefreshButtonActive { get; }

    IReadOnlyModelItem<bool> IsRefreshPanelActive { get; }
    IReadOnlyModelItemList<ICommonOfferViewModel> SoftCommonOffers { get; }
    IReadOnlyModelItemList<ICommonOfferViewModel> HardCommonOffers { get; }
    IReadOnlyModelItemList<IHardOfferViewModel> HardOffers { get; }
    IVendorViewModel VendorViewModel { get; }
    ICurrencyViewModel SoftViewModel { get; }
    ICurrencyViewModel HardViewModel { get; }
    IReadOnlyModelItem<bool> IsBrowserButtonActive { get; }

    /// <summary>Closes the panel in which the player requests new offers. If this panel is not open, closes the shop.</summary>
    void Leave();

    /// <summary>Opens or closes the panel in which the player requests new offers.</summary>
    void Refresh();

    void OpenMarketTab();
    void OpenHardTab();
    void OpenSoftTab();
    void ShowVendorInfoWindow();
    void PurchaseOffer(ulong id);
    void ShowOfferInfo(ulong offerId);
    void OnBrowserButtonClick();
}
