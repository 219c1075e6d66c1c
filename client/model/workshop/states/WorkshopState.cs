/*
 * Runs the workshop as an outer state with its own nested machine of pages and windows. A nested
 * window cannot leave the workshop directly: it moves to an exit state, whose event is answered
 * here with an outer transition.
 */
using Brassfold.Cinderlot.Model.Fsm.Downtown;

namespace Brassfold.Cinderlot.Model.Fsm.Workshop;

public interface IWorkshopState : IState;

/// <summary>The player is in the workshop, where he crafts items and upgrades his cars.</summary>
public sealed class WorkshopState(
    INestedStateMachine windows,
    HubState hub,
    IConnectionPendingState connectionPending,
    IConnectionExitState connectionExit,
    IServiceExitState serviceExit)
    : NestingState(windows, hub, connectionPending, connectionExit, serviceExit), IWorkshopState, IMainMenuState
{
    public static EventArgs Leave { get; } = new("workshop_leave");
    public static EventArgs GoTavern { get; } = new("workshop_gotavern");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        // Starts at the hub on each entry, whichever page was open when the player left.
        NestedStateMachine.Start<HubState>();
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(Leave)) return new Transition<DowntownState>();

        return args.Is(GoTavern) ? new Transition<BarState>() : base.Event(args);
    }
}

/// <summary>
/// Reached by going back from the hub; its Leave event leads to DowntownState.
/// </summary>
public sealed class HubToDowntownExitState() : ExitState(WorkshopState.Leave);

public sealed class ExitToTavernState() : ExitState(WorkshopState.GoTavern);
