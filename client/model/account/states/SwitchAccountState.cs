namespace Brassfold.Common.Model.Fsm;

public interface ISwitchAccountState : IState;

/// <summary>Asks the player how to log in, for example after a logout or a failed login. Then loading starts again.</summary>
public sealed class SwitchAccountState(
    INestedStateMachine windows,
    SwitchAccountEntryState entry,
    IConnectionPendingState pending,
    IConnectionExitState connectionExit)
    : NestingState(windows, entry, pending, connectionExit), ISwitchAccountState, ILoadingState
{
    public static EventArgs Continue { get; } = new("login_continue");

    public static EntryArgs Failed => new("login_failed");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        if ((args as EntryArgs)?.Id == Failed.Id) NestedStateMachine.Start<SwitchAccountFailedState>();
        else NestedStateMachine.Start<SwitchAccountEntryState>();
    }

    public override ITransition<IState>? Event(EventArgs args) => args.Is(Continue) ? new Transition<GameLoadState>() : base.Event(args);
}

public sealed class SwitchAccountContinueState() : ExitState(SwitchAccountState.Continue);
