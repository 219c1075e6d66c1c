namespace Brassfold.Common.Model.Fsm;

public interface IConnectionLostState : IState;

/// <summary>The connection is gone for good: the player can load the game again.</summary>
public sealed class ConnectionLostState : DefaultState, IConnectionLostState
{
    public static EventArgs Reconnect { get; } = new("connectionlost_state_reconnect");

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(Reconnect)) return new Transition<GameLoadState>();
        if (args.Is(BugReportState.OpenEvent))
            return new Transition<BugReportNestingState, BackStateLayerArgs>(new(typeof(ConnectionLostState), LayerArgs.Top));
        return base.Event(args);
    }
}
