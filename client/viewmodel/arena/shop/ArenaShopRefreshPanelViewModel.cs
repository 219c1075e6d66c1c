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

    /// <summary>
    /// The button that replaces the goods in exchange for gems. It remains active if the player has too few gems, because it then opens a
    /// question that leads to the shop.
    /// </summary>
    IButtonViewModel HardRefreshButton { get; }

    void RefreshForVictoryTokenSuccess();

    void RefreshForVictoryTokenFailed();

    void RefreshForHard();

    void Leave();
}

/// <summary>View-model of the panel in which the player pays for new goods in the arena shop, with victory tokens or gems.</summary>
public sealed class ArenaShopRefreshPanelViewModel(
    INestedStateMachine windows, IShop shop, IToastNotificationsViewModelInternal toasts, IPriceItemViewModelFactory prices)
    : PaidRefreshViewModel<IArenaShopRefreshState>(
        windows, shop.CanPurchase, shop.VictoryTokenRefreshPrice, shop.HardRefreshPrice, toasts, prices),
        IArenaShopRefreshPanelViewModel
{
    public IPriceItemViewModel VictoryTokenRefreshPrice => RefreshPrice;
    public IButtonViewModel VictoryTokenRefreshButton => RefreshButton;

    public void RefreshForVictoryTokenSuccess() => shop.RefreshForVictoryTokens();

    public void RefreshForVictoryTokenFailed() => ShowToastIfTooExpensive("general_text_no_victorytoken");

    public void RefreshForHard() => RefreshForHard(shop.RefreshForHard, ArenaShopRefreshState.GoShopPopup);
}
