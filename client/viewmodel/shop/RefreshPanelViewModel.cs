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

    /// <summary>The soft button was pressed while it was locked.</summary>
    void RefreshForSoftFailed();

    void RefreshForHard();
    void Leave();
    void RefreshForAds();
}

/// <summary>The three ways of getting new offers before their time.</summary>
public sealed class RefreshPanelViewModel : NestedStateMachineViewModel<IRefreshState>, IRefreshPanelViewModel
{
    private readonly INestedStateMachine windows;
    private readonly IShopModel shop;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly ButtonViewModel softButton = new();
    private readonly ButtonViewModel hardButton = new();

    public RefreshPanelViewModel(
        INestedStateMachine windows, IShopModel shop, IToastNotificationsViewModelInternal toasts, IPriceItemViewModelFactory prices)
        : base(windows)
    {
        this.windows = windows;
        this.shop = shop;
        this.toasts = toasts;
        SoftRefreshPrice = Own(prices.GetPriceItemViewModel().Follow(shop.SoftRefreshPrice));
        HardRefreshPrice = Own(prices.GetPriceItemViewModel().Follow(shop.HardRefreshPrice));

        // The hard button stays open to a poor player: it leads him to the packs.
        softButton.BindBoolNormal(SoftRefreshPrice.CanPayPrice, shop.CanPurchase);
        hardButton.BindBoolNormal(shop.CanPurchase);
        OnUnbind(softButton.Unbind);
        OnUnbind(hardButton.Unbind);
    }

    public IPriceItemViewModel SoftRefreshPrice { get; }

    public IPriceItemViewModel HardRefreshPrice { get; }

    public IButtonViewModel SoftRefreshButton => softButton;

    public IButtonViewModel HardRefreshButton => hardButton;

    public IReadOnlyModelItem<bool> IsAdsAvailable => shop.RefreshAdVisible;

    public void RefreshForSoftSuccess() => shop.RefreshForSoft();

    public void RefreshForSoftFailed()
    {
        if (shop.CanPurchase.Value && !SoftRefreshPrice.CanPayPrice.Value) toasts.AddNotStackableToast("general_text_no_soft", this);
    }

    public void RefreshForHard()
    {
        // The second half of a double tap: the first has spent the money.
        if (!hardButton.IsInteractive.Value) return;

        if (HardRefreshPrice.CanPayPrice.Value) shop.RefreshForHard();
        else windows.Event(ShopEntryRefreshState.BuyHardPopup);
    }

    public void RefreshForAds() => shop.ShowRefreshAdConfirmation();

    public void Leave() => windows.Event(ClosableState.CloseButton);
}
