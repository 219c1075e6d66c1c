using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.ItemInfo;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.Model.Fsm.Shop;

public interface IShopState : IState;

/// <summary>The player is in the shop.</summary>
public sealed class ShopState(
    INestedStateMachine windows,
    ShopEntryState entry,
    IConnectionPendingState connectionPending,
    IConnectionExitState connectionExit,
    IServiceExitState serviceExit,
    IShopModel shop,
    Container container)
    : NestingState(
        windows, entry, connectionPending, connectionExit,
        [serviceExit, new ExitState(Leave), .. Windows.Select(container.Resolve).Cast<IState>()]),
        IShopState, IMainMenuState
{
    public const string MarketTab = "market_tab";

    public static EventArgs Leave { get; } = new("shop_leave");

    private static Type[] Windows { get; } =
    [
        typeof(ItemProductInfoState), typeof(VendorInfoState), typeof(StarterPack2State), typeof(ShopEntryRefreshState),
        typeof(SpecialOfferItemContentDetailsState), typeof(SpecialOfferCharacterContentDetailsState),
        typeof(SpecialOfferEquipmentItemContentDetailsState), typeof(DropInfoState), typeof(ItemDropInfoWindowState),
        typeof(RewardState), typeof(ConfirmationAds), typeof(ConfirmationBrowser), typeof(BuyHardState),
    ];

    /// <summary>The way here from another building, to the tab that the event names, if it names one.</summary>
    internal static ITransition<IState> TransitionFor(EventArgs args) =>
        args is EntryEventArgs tab ? new Transition<ShopState, EntryArgs>(new(tab.EntryArgId)) : new Transition<ShopState>();

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        if (args is EntryArgs { Id: MarketTab }) shop.SetTab(ShopTab.Market);
        NestedStateMachine.Start<ShopEntryState>();
    }

    public override ITransition<IState>? Event(EventArgs args) => args.Is(Leave) ? new Transition<DowntownState>() : base.Event(args);
}
