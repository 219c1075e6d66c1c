namespace Brassfold.Common.Model.Fsm;

public interface IConnectionLostState : IState;

/// <summary>Shows why the connection was lost or the game could not be loaded. The player can then load the game again.</summary>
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
