/*
 * Turns the events of the town screen into transitions to the separate building states, and
 * chooses the nested state with which the town opens. OnEnter reads an id from the entry
 * arguments, starts the matching nested state and then, for the unload id, calls the car handler.
 * Event compares the incoming event with the static events declared here and passes on to the base
 * class whatever matches none of them.
 */
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Hospital;
using Brassfold.Cinderlot.Model.Fsm.Manor;
using Brassfold.Cinderlot.Model.Fsm.Shop;
using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Fsm.Workshop;

namespace Brassfold.Cinderlot.Model.Fsm.Downtown;

/// <summary>
/// Marks the states in the town and its buildings, where the town's music plays. Elsewhere, daily tasks cannot lead the player to other
/// places.
/// </summary>
public interface IMainMenuState : IState;

/// <summary>The player is in town. The outpost and the town's pop-ups are nested states. The other buildings are separate states.</summary>
public sealed class DowntownState(
    INestedStateMachine windows,
    DowntownEntryState entryState,
    IConnectionPendingState connectionPendingState,
    IConnectionExitState connectionExitState,
    IServiceExitState serviceExitState,
    CarReturnHandler carReturn)
    : NestingState(
        windows,
        entryState,
        connectionPendingState,
        connectionExitState,
        serviceExitState,
        new ExitState(ClosableState.CloseButton),
        new ExitToShopState(new ModifiableEntryEventArgs(OpenShop.Id, ""))),
    IMainMenuState, ILaunchSuccedState
{
    /// <summary>
    /// Each of these static events needs its own branch in Event. Without one, it would only reach
    /// the base class.
    /// </summary>
    public static EventArgs OpenArena { get; } = new("downtown_openarena");

    public static EventArgs OpenManor { get; } = new("downtown_openmanor");

    public static EventArgs OpenBar { get; } = new("downtown_openbar");

    public static EventArgs OpenHospital { get; } = new("downtown_openhospital");

    public static EventArgs OpenWarehouse { get; } = new("downtown_openwarehouse");

    public static EventArgs OpenTalisman { get; } = new("downtown_opentalisman");

    public static EventArgs OpenExpedition { get; } = new("downtown_openexpedition");

    public static EventArgs OpenWorkshop { get; } = new("downtown_openworkshop");

    public static EventArgs OpenShop { get; } = new("downtown_openshop");

    public static EventArgs OpenMissions { get; } = new("downtown_openmissions");

    public static EventArgs OpenHardShop { get; } = new("downtown_openhardshop");

    public static EventArgs OpenTest { get; } = new("downtown_test");

    /// <summary>
    /// Creates a new object on each read, so OnEnter compares the Id and not the reference.
    /// </summary>
    public static EntryArgs UnloadCarArgs => new("try_unload_car");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        // The id is null if args is null or of another type. The town then opens with
        // DowntownEntryState and the car handler is not called.
        string? entry = (args as EntryArgs)?.Id;
        if (entry == MenuSceneState.DataWasDeleted.Id) NestedStateMachine.Start<DataDeletedDowntownState>();
        else NestedStateMachine.Start<DowntownEntryState>();

        // Comes last, so that a nested state has been started before the handler runs.
        if (entry == UnloadCarArgs.Id) carReturn.HandleReturn();
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        // The target is this same state, and no entry arguments are passed, so entering it again
        // starts DowntownEntryState.
        if (args.Is(ClosableState.CloseButton)) return new Transition<DowntownState>();
        if (args.Is(OpenBar)) return new Transition<BarState>();
        if (args.Is(OpenManor)) return new Transition<ManorState>();
        if (args.Is(OpenHospital)) return new Transition<HospitalState>();

        if (args.Is(OpenArena)) return new Transition<Arena.ArenaState>();

        if (args.Is(OpenWarehouse)) return new Transition<WarehouseState>();
        // Leads to the same state as OpenWarehouse, but names the tab to open in the entry
        // arguments.
        if (args.Is(OpenTalisman)) return new Transition<WarehouseState, EntryArgs>(new(WarehouseState.TalismanTab));
        if (args.Is(OpenWorkshop)) return new Transition<WorkshopState>();

        if (args.Is(OpenExpedition)) return new Transition<ExpeditionState>();

        // Hands over the event itself, because a shop event can carry an entry besides its id, as
        // the ModifiableEntryEventArgs in the constructor does. OpenHardShop has a fixed tab
        // instead.
        if (args.Is(OpenShop)) return ShopState.TransitionFor(args);
        if (args.Is(OpenHardShop)) return new Transition<ShopState, EntryArgs>(new(ShopState.MarketTab));
        if (args.Is(OpenMissions)) return new Transition<MissionsState>();

        return args.Is(OpenTest) ? new Transition<MenuToTestSceneState>() : base.Event(args);
    }
}
