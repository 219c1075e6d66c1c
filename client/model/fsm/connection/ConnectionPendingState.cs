namespace Brassfold.Common.Model.Fsm;

public interface IConnectionPendingState : INestedState;

/// <summary>
/// Covers the open window while the client reconnects. Then opens the window that <see cref="NestedState.GetPendingStateType"/> returns,
/// usually the same one.
/// </summary>
public sealed class ConnectionPendingState : NestedState, IConnectionPendingState
{
    private Transition? leaveTransition;

    public static EventArgs ReconnectSuccess { get; } = new("connectionpending_reconnectsuccess");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        leaveTransition = args is BackStateLayerArgs back
            ? new Transition(back.BackState)
            : throw new ArgumentException("BackStateLayerArgs is expected", nameof(args));
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(ConnectionPending)) return null;
        return args.Is(ReconnectSuccess) ? leaveTransition : base.Event(args);
    }
}
