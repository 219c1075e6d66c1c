using Brassfold.Cinderlot.Model.Fsm.Downtown;

namespace Brassfold.Cinderlot.Model.Fsm.Manor;

public interface IManorState : IState;

/// <summary>The player is in the manor, where workers produce resources.</summary>
public sealed class ManorState(
    INestedStateMachine windows,
    ManorEntryState entry,
    IConnectionPendingState connectionPending,
    IConnectionExitState connectionExit,
    IServiceExitState serviceExit)
    : ClosableNestingState(
        windows, entry, connectionPending, connectionExit,
        serviceExit, new ExitState(ClosableState.CloseButton)),
        IManorState, IMainMenuState
{
    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        NestedStateMachine.Start<ManorEntryState>();
    }

    protected override ITransition<IState> GetBackTransition() => new Transition<DowntownState>();
}
