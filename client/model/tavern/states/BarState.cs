/*
 * Hosts the tavern's windows in a nested state machine and decides where the player goes when he
 * leaves. Entering starts the nested machine in TavernEntryState. Event handles the exits to the
 * garage, the missions, the hospital and the shop itself and hands other events to the base class.
 * Closing the tavern leads to DowntownState.
 */
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Hospital;
using Brassfold.Cinderlot.Model.Fsm.Shop;
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.Model.Fsm;

public interface IBarState : IState;

/// <summary>The player is in the tavern, where he hires, equips and promotes heroes.</summary>
public sealed class BarState(
    INestedStateMachine windows,
    ITavernModel tavern,
    TavernEntryState entry,
    IConnectionPendingState connectionPending,
    IConnectionExitState connectionExit,
    IServiceExitState serviceExit)
    : ClosableNestingState(
        windows, entry, connectionPending, connectionExit,
        serviceExit, new ExitState(ClosableState.CloseButton), new ExitToShopState(GoShop)),
        IBarState, IMainMenuState
{
    public static EventArgs LeaveToGarage { get; } = new("tavern_go_garage");
    public static EventArgs LeaveToMissions { get; } = new("tavern_go_missions");
    public static EventArgs LeaveToHospital { get; } = new("tavern_go_hospital");
    /// <summary>
    /// Builds a new object on every read, unlike the shared events above, so data put into one shop
    /// request does not leak into the next.
    /// </summary>
    public static ModifiableEntryEventArgs GoShop => new("tavern_goshop", "");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        NestedStateMachine.Start<TavernEntryState>();
    }

    /// <summary>Resets the filters, so that the next visit shows all heroes.</summary>
    public override void OnExit()
    {
        base.OnExit();
        // Clearing comes first, because SetFilter is then called on the emptied filters.
        tavern.ClearAllFilters();
        tavern.SetFilter();
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(LeaveToGarage)) return ExpeditionState.TransitionToGarage;
        if (args.Is(LeaveToMissions)) return MissionsState.TransitionToActiveMissions;
        if (args.Is(LeaveToHospital)) return new Transition<HospitalState>();
        // The shop transition is built from the received args, not from GoShop, so that what the
        // sender put into them reaches the shop.
        return args.Is(GoShop) ? ShopState.TransitionFor(args) : base.Event(args);
    }

    protected override ITransition<IState> GetBackTransition() => new Transition<DowntownState>();
}
