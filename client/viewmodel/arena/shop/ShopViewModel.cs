using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.ViewModel.Currencies;
using Brassfold.Cinderlot.ViewModel.Shop;
using Brassfold.Cinderlot.ViewModel.Timer;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Arena;

public interface IShopViewModel : IInteractableViewModel
{
    IReadOnlyModelItemList<CommonOfferViewModel> Offers { get; }
    IReadOnlyModelItem<bool> BackInteractive { get; }
    IReadOnlyModelItem<int> VictoryTokens { get; }
    IReadOnlyModelItem<RatingType> RatingType { get; }
    ITimerViewModel RefreshTimerViewModel { get; }
    IReadOnlyModelItem<bool> IsRefreshPanelActive { get; }

    void Back();

    void ShowOfferInfo(ulong offerId);

    /// <summary>Opens or closes the panel in which the player pays for new goods.</summary>
    void Refresh();
}

/// <summary>View-model of the arena shop, where the player pays with victory tokens.</summary>
public sealed class ShopViewModel : NestedStateMachineViewModel<IShopState>, IShopViewModel
{
    private readonly IShop shop;
    private readonly IArenaShopRefreshPanelViewModel refreshPanel;
    private readonly INestedStateMachine windows;
    private readonly IToastNotificationsViewModelInternal toasts;

    public ShopViewModel(
        IShop shop, IArenaModel arena, IPlayerCurrenciesViewModel currencies, IArenaShopRefreshPanelViewModel refreshPanel,
        IReadOnlyMainStateMachine places, INestedStateMachine windows, IToastNotificationsViewModelInternal toasts) : base(windows)
    {
        this.shop = shop;
        this.refreshPanel = refreshPanel;
        this.windows = windows;
        this.toasts = toasts;
        VictoryTokens = currencies.Currencies[CurrencyEnum.VictoryToken];
        RatingType = arena.RatingType;
        Offers = Own(new MirroredList<ICommonOffer, CommonOfferViewModel>(shop.Offers, offer => new(offer, shop.CanPurchase))).Items;

        TimerViewModel timer = Own(new TimerViewModel(shop.ResreshTimer, shop.TimerService_OnTimerDelegate));
        timer.SetStateRelated<IArenaState>(places, windows);
        RefreshTimerViewModel = timer;
    }

    public IReadOnlyModelItemList<CommonOfferViewModel> Offers { get; }
    public IReadOnlyModelItem<bool> BackInteractive { get; } = new ModelItem<bool>(true);
    public IReadOnlyModelItem<int> VictoryTokens { get; }
    public IReadOnlyModelItem<RatingType> RatingType { get; }
    public ITimerViewModel RefreshTimerViewModel { get; }
    public IReadOnlyModelItem<bool> IsRefreshPanelActive => refreshPanel.IsActive;

    public void Back() => windows.Event(ClosableState.CloseButton);

    public void ShowOfferInfo(ulong offerId)
    {
        ICommonOffer tapped = shop.Offers.First(offer => offer.Id == offerId);
        if (tapped.Requirements.All(requirement => requirement.Match.Value)) shop.ShowOfferInfo(offerId);
        else toasts.AddNotStackableToast("arena_shop_text_need_rank", this);
    }

    public void Refresh()
    {
        if (!IsInteractive.Value) return;

        if (IsRefreshPanelActive.Value) refreshPanel.Leave();
        else windows.Event(ShopState.ShowRefresh);
    }
}
