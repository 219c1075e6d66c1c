using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Shop;
using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Fsm.Warehouse;

public interface IWarehouseState : IState;

/// <summary>The player is in the warehouse, where he views, recycles and reforges his items.</summary>
public sealed class WarehouseState(
    INestedStateMachine windows,
    IWarehouseModel warehouse,
    WarehouseEntryState entry,
    IConnectionPendingState connectionPending,
    IConnectionExitState connectionExit,
    IServiceExitState serviceExit)
    : NestingState(
        windows, entry, connectionPending, connectionExit,
        serviceExit, new ExitState(Leave), new ExitToShopState(GoShop)),
        IWarehouseState, IMainMenuState
{
    public const string TalismanTab = "talisman_tab";

    public static EventArgs Leave { get; } = new("warehouse_leave");

    public static ModifiableEntryEventArgs GoShop => new("warehouse_goshop", "");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        if (args is EntryArgs { Id: TalismanTab }) warehouse.OpenTalismansTab();
        NestedStateMachine.Start<WarehouseEntryState>();
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(Leave)) return new Transition<DowntownState>();
        return args.Is(GoShop) ? ShopState.TransitionFor(args) : base.Event(args);
    }
}
