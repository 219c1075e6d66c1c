/*
 * Runs the bug report form in the nested state machine as a place of its own, and returns to the
 * state named in the entry arguments when Back is raised.
 */
namespace Brassfold.Common.Model.Fsm;

public interface IBugReportNestingState : IState;

/// <summary>Shows the form for a bug report when the player opens it from <see cref="ConnectionLostState"/>.</summary>
public sealed class BugReportNestingState(
    INestedStateMachine windows,
    BugReportState form,
    IConnectionPendingState pending,
    IConnectionExitState connectionExit)
    : NestingState(windows, form, pending, connectionExit, new ExitState(Back)), IBugReportNestingState
{
    private Transition? backTransition;

    public static EventArgs Back { get; } = new("bugreport_nesting_back");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        if (args is BackStateLayerArgs back) backTransition = new Transition(back.BackState);
        // Start enters the form without arguments, which makes it keep its stored transition.
        // Without this call, one from an earlier visit could remain.
        form.OpenAlone();
        NestedStateMachine.Start<BugReportState>();
    }

    public override ITransition<IState>? Event(EventArgs args) => args.Is(Back) ? backTransition : base.Event(args);
}
