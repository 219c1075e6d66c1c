using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Hospital;
using Brassfold.Cinderlot.Model.Fsm.Shop;

namespace Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;

public interface IMissionsState : IState;

/// <summary>The player is in the building where he manages missions.</summary>
public sealed class MissionsState(
    INestedStateMachine windows,
    AvailableMissionsState entry,
    IConnectionPendingState connectionPending,
    IConnectionExitState connectionExit,
    IServiceExitState serviceExit,
    IAvanpostModel avanpost)
    : NestingState(
        windows, entry, connectionPending, connectionExit,
        serviceExit, new ExitState(Leave), new ExitToShopState(GoShop)),
        IMissionsState, IMainMenuState
{
    private const string ActiveMissionsWindow = "to_active_missions";

    public static EventArgs Leave { get; } = new("missions_leave");

    public static EventArgs ToGarage { get; } = new("missions_leave_to_garage");

    public static EventArgs ToHospital { get; } = new("missions_leave_to_hospital");

    public static ModifiableEntryEventArgs GoShop => new("missions_goshop", "");

    /// <summary>The transition from another building to the running missions.</summary>
    internal static ITransition<IState> TransitionToActiveMissions =>
        new Transition<MissionsState, EntryArgs>(new(ActiveMissionsWindow));

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        if (args is EntryArgs { Id: ActiveMissionsWindow }) NestedStateMachine.Start<ActiveMissionsState>();
        else NestedStateMachine.Start<AvailableMissionsState>();
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(Leave)) return new Transition<DowntownState>();
        if (args.Is(ToGarage)) return ExpeditionState.TransitionToGarage;
        if (args.Is(ToHospital)) return new Transition<HospitalState>();
        return args.Is(GoShop) ? ShopState.TransitionFor(args) : base.Event(args);
    }

    public override void OnExit()
    {
        base.OnExit();
        avanpost.ClearHeroes();
    }
}

/// <summary>Leaves the missions for the garage.</summary>
public sealed class MissionsExitToGarageState() : ExitState(MissionsState.ToGarage);

/// <summary>Leaves the missions for the hospital.</summary>
public sealed class MissionsExitToHospitalState() : ExitState(MissionsState.ToHospital);
