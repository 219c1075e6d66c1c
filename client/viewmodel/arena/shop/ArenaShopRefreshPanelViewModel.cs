using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.ViewModel.Shop;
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
public sealed class ArenaShopRefreshPanelViewModel(
    INestedStateMachine windows, IShop shop, IToastNotificationsViewModelInternal toasts, IPriceItemViewModelFactory prices)
    : PaidRefreshViewModel<IArenaShopRefreshState>(
        windows, shop.CanPurchase, shop.VictoryTokenRefreshPrice, shop.HardRefreshPrice, toasts, prices),
        IArenaShopRefreshPanelViewModel
{
    public IPriceItemViewModel VictoryTokenRefreshPrice => RefreshPrice;
    public IButtonViewModel VictoryTokenRefreshButton => RefreshButton;

    public void RefreshForVictoryTokenSuccess() => shop.RefreshForVictoryTokens();

    public void RefreshForVictoryTokenFailed() => ToastIfTooPoor("general_text_no_victorytoken");

    public void RefreshForHard() => RefreshForHard(shop.RefreshForHard, ArenaShopRefreshState.GoShopPopup);
}
