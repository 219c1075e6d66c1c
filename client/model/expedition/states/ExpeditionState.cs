/*
 * Runs the expedition building as an outer state with its own nested machine of windows. OnEnter
 * starts that machine on the entry screen and can move it on to the garage, while Event handles
 * the events that lead out of the building. The exit states at the end carry those same events, so
 * a window can leave the building by moving to one of them.
 */
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Hospital;
using Brassfold.Cinderlot.Model.Fsm.Shop;

namespace Brassfold.Cinderlot.Model.Fsm.Expedition;

public interface IExpeditionState : IState;

/// <summary>The player is in the building where he prepares expeditions and manages his cars.</summary>
public sealed class ExpeditionState(
    INestedStateMachine windows,
    ExpeditionEntryState entry,
    IConnectionPendingState connectionPending,
    IConnectionExitState connectionExit,
    IServiceExitState serviceExit)
    : ClosableNestingState(
        windows, entry, connectionPending, connectionExit,
        serviceExit, new ExitState(ClosableState.CloseButton), new ExitToShopState(GoShop)),
        IExpeditionState, IMainMenuState
{
    private const string GarageWindow = "to_garage";

    public static EventArgs ToMissions { get; } = new("expedition_leave_to_missions");
    public static EventArgs ToHospital { get; } = new("expedition_leave_to_hospital");
    /// <summary>
    /// Each read creates a new object, unlike the stored events above, so data put into one
    /// instance does not show up in another.
    /// </summary>
    public static ModifiableEntryEventArgs GoShop => new("expedition_goshop", "");

    /// <summary>The transition from another building to the garage.</summary>
    internal static ITransition<IState> TransitionToGarage => new Transition<ExpeditionState, EntryArgs>(new(GarageWindow));

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        NestedStateMachine.Start<ExpeditionEntryState>();
        // The nested machine must already be on the entry screen, because that state turns
        // OpenGarage into a transition. With the ID "to_garage" the player ends up in the garage;
        // with null or other arguments he stays on the entry screen.
        if (args is EntryArgs { Id: GarageWindow }) NestedStateMachine.Event(ExpeditionEntryState.OpenGarage);
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(SelectLocationState.GoToMap)) return new Transition<MenuToMapSceneState>();
        if (args.Is(ToMissions)) return MissionsState.TransitionToActiveMissions;
        if (args.Is(ToHospital)) return new Transition<HospitalState>();
        // Passes on the received arguments, not a fresh GoShop, which would lose the data that the
        // sender put in.
        return args.Is(GoShop) ? ShopState.TransitionFor(args) : base.Event(args);
    }

    protected override ITransition<IState> GetBackTransition() => new Transition<DowntownState>();
}

public sealed class ExpeditionExitToMapState() : ExitState(SelectLocationState.GoToMap);

public sealed class GarageExitToMissionsState() : ExitState(ExpeditionState.ToMissions);

public sealed class GarageExitToHospitalState() : ExitState(ExpeditionState.ToHospital);
