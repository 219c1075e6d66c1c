using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.Model.Fsm.Shop;

public interface IShopState : IState;

/// <summary>The player is in the town's shop, where he buys offers.</summary>
public sealed class ShopState(
    INestedStateMachine windows,
    ShopEntryState entry,
    IConnectionPendingState connectionPending,
    IConnectionExitState connectionExit,
    IServiceExitState serviceExit,
    IShopModel shop)
    : NestingState(windows, entry, connectionPending, connectionExit, serviceExit, new ExitState(Leave)), IShopState, IMainMenuState
{
    public const string MarketTab = "market_tab";

    public static EventArgs Leave { get; } = new("shop_leave");

    /// <summary>Returns the transition to the shop. If the event contains <see cref="MarketTab"/>, the shop opens this tab.</summary>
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
