namespace Brassfold.Common.Model.Fsm;

/// <summary>A main state that the player can leave with the back button.</summary>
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
