using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Arena;

public interface IArenaShopRefreshPanelViewModel : IInteractableViewModel
{
    IPriceItemViewModel VictoryTokenRefreshPrice { get; }
    IPriceItemViewModel HardRefreshPrice { get; }
    IButtonViewModel VictoryTokenRefreshButton { get; }

    /// <summary>Stays pressable without the money, and then leads to where it is sold.</summary>
    IButtonViewModel HardRefreshButton { get; }

    void RefreshForVictoryTokenSuccess();

    void RefreshForVictoryTokenFailed();

    void RefreshForHard();

    void Leave();
}

/// <summary>Replaces the arena shop's stock at once, for tokens or for money.</summary>
public sealed class ArenaShopRefreshPanelViewModel : NestedStateMachineViewModel<IArenaShopRefreshState>, IArenaShopRefreshPanelViewModel
{
    private readonly INestedStateMachine windows;
    private readonly IShop shop;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly ButtonViewModel tokenButton = new();
    private readonly ButtonViewModel hardButton = new();

    public ArenaShopRefreshPanelViewModel(
        INestedStateMachine windows, IShop shop, IToastNotificationsViewModelInternal toasts, IPriceItemViewModelFactory prices)
        : base(windows)
    {
        this.windows = windows;
        this.shop = shop;
        this.toasts = toasts;
        VictoryTokenRefreshPrice = Own(prices.GetPriceItemViewModel().Follow(shop.VictoryTokenRefreshPrice));
        HardRefreshPrice = Own(prices.GetPriceItemViewModel().Follow(shop.HardRefreshPrice));
        tokenButton.BindBoolNormal(VictoryTokenRefreshPrice.CanPayPrice, shop.CanPurchase);
        hardButton.BindBoolNormal(shop.CanPurchase);
        OnUnbind(tokenButton.Unbind);
        OnUnbind(hardButton.Unbind);
    }

    public IPriceItemViewModel VictoryTokenRefreshPrice { get; }
    public IPriceItemViewModel HardRefreshPrice { get; }
    public IButtonViewModel VictoryTokenRefreshButton => tokenButton;
    public IButtonViewModel HardRefreshButton => hardButton;

    public void RefreshForVictoryTokenSuccess() => shop.RefreshForVictoryTokens();

    public void RefreshForVictoryTokenFailed()
    {
        if (shop.CanPurchase.Value && !VictoryTokenRefreshPrice.CanPayPrice.Value)
            toasts.AddNotStackableToast("general_text_no_victorytoken", this);
    }

    public void RefreshForHard()
    {
        // The second half of a double tap: the first has spent the money.
        if (!hardButton.IsInteractive.Value) return;

        if (HardRefreshPrice.CanPayPrice.Value) shop.RefreshForHard();
        else windows.Event(ArenaShopRefreshState.GoShopPopup);
    }

    public void Leave() => windows.Event(ClosableState.CloseButton);
}
