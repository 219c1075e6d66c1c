namespace Brassfold.Common.Model.Fsm;

/// <summary>A place that the back button leaves.</summary>
public abstract class ClosableNestingState(
    INestedStateMachine windows,
    IEntryState defaultEntryState,
    IConnectionPendingState connectionPendingState,
    IConnectionExitState connectionExitState,
    params IState[] states) : NestingState(windows, defaultEntryState, connectionPendingState, connectionExitState, states)
{
    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(ClosableState.CloseButton) ? GetBackTransition() : base.Event(args);

    protected abstract ITransition<IState>? GetBackTransition();
}
