using Brassfold.Cinderlot.Model.Fsm.Shop;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Shop;

public interface IRefreshPanelViewModel : IInteractableViewModel
{
    IPriceItemViewModel SoftRefreshPrice { get; }
    IPriceItemViewModel HardRefreshPrice { get; }
    IButtonViewModel SoftRefreshButton { get; }
    IButtonViewModel HardRefreshButton { get; }
    IReadOnlyModelItem<bool> IsAdsAvailable { get; }
    void RefreshForSoftSuccess();

    /// <summary>Shows that the player has too few coins, if this is why the button is inactive.</summary>
    void RefreshForSoftFailed();

    void RefreshForHard();
    void Leave();
    void RefreshForAds();
}

/// <summary>
/// View-model of the panel in which the player gets new offers immediately, in exchange for coins, gems or watching a video.
/// </summary>
public sealed class RefreshPanelViewModel(
    INestedStateMachine windows, IShopModel shop, IToastNotificationsViewModelInternal toasts, IPriceItemViewModelFactory prices)
    : PaidRefreshViewModel<IRefreshState>(windows, shop.CanPurchase, shop.SoftRefreshPrice, shop.HardRefreshPrice, toasts, prices),
        IRefreshPanelViewModel
{
    public IPriceItemViewModel SoftRefreshPrice => RefreshPrice;

    public IButtonViewModel SoftRefreshButton => RefreshButton;

    public IReadOnlyModelItem<bool> IsAdsAvailable => shop.RefreshAdVisible;

    public void RefreshForSoftSuccess() => shop.RefreshForSoft();

    public void RefreshForSoftFailed() => ShowToastIfTooExpensive("general_text_no_soft");

    public void RefreshForHard() => RefreshForHard(shop.RefreshForHard, ShopEntryRefreshState.BuyHardPopup);

    public void RefreshForAds() => shop.ShowRefreshAdConfirmation();
}
