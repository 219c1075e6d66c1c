using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Shop;

namespace Brassfold.Cinderlot.Model.Fsm.Hospital;

public interface IHospitalState : IState;

/// <summary>The player is in the hospital, where fallen heroes recover.</summary>
public sealed class HospitalState(
    INestedStateMachine windows,
    HospitalEntryState entry,
    IConnectionPendingState connectionPending,
    IConnectionExitState connectionExit,
    IServiceExitState serviceExit)
    : NestingState(
        windows, entry, connectionPending, connectionExit,
        serviceExit, new ExitState(Leave), new ExitToShopState(GoShop)),
        IHospitalState, IMainMenuState
{
    public static EventArgs Leave { get; } = new("hospital_leave");
    public static ModifiableEntryEventArgs GoShop => new("hospital_goshop", ShopState.MarketTab);

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        NestedStateMachine.Start<HospitalEntryState>();
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(Leave)) return new Transition<DowntownState>();
        return args.Is(GoShop) ? ShopState.TransitionFor(args) : base.Event(args);
    }
}
