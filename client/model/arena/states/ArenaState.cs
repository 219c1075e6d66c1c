using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Hospital;
using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.Model.Fsm.Arena;

public interface IArenaState : IState, ITutorialState;

/// <summary>
/// The player is in the arena's building, where he chooses his squad. The battles themselves take place in another state.
/// </summary>
public sealed class ArenaState(
    INestedStateMachine windows,
    IConnectionPendingState connectionPendingState,
    IConnectionExitState connectionExitState,
    IPlayerInfoModel playerInfo,
    ITutorialModel tutorial)
    : ClosableNestingState(
        windows, new ArenaEntryState(), connectionPendingState, connectionExitState,
        new ServiceExitState(), new ExitState(ClosableState.CloseButton), new ExitToShopState(GoShop)),
    IArenaState, IMainMenuState
{
    public static EventArgs ToBattle { get; } = new("to_battle");
    public static EventArgs ToMissions { get; } = new("expedition_leave_to_missions");
    public static EventArgs ToGarage { get; } = new("expedition_leave_to_garage");
    public static EventArgs GoHospital { get; } = new("to_hospital");
    public static ModifiableEntryEventArgs GoShop => new("arena_goshop", "");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        NestedStateMachine.Start<ArenaEntryState>();

        // During the arena's tutorial, the window for the name is not opened here, because the last stage of the tutorial opens it.
        if (!playerInfo.IsNameSelected.Value && tutorial.IsTutorialEnded(TutorialGroupEnum.arena))
            NestedStateMachine.Event(ArenaEntryState.RenamePlayer);
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(ToBattle)) return new Transition<MenuToBattleSceneState>();
        if (args.Is(ToGarage)) return ExpeditionState.TransitionToGarage;
        if (args.Is(GoHospital)) return new Transition<HospitalState>();
        if (args.Is(ToMissions)) return MissionsState.TransitionToActiveMissions;
        return args.Is(GoShop) ? Fsm.Shop.ShopState.TransitionFor(args) : base.Event(args);
    }

    protected override ITransition<IState> GetBackTransition() => new Transition<DowntownState>();
}

public sealed class ArenaExitToGarageState() : ExitState(ArenaState.ToGarage);

public sealed class ArenaExitToMissionsState() : ExitState(ArenaState.ToMissions);

public sealed class ArenaExitToHostpitalState() : ExitState(ArenaState.GoHospital);
