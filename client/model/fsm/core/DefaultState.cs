namespace Brassfold.Common.Model.Fsm;

/// <summary>
/// The base class of the main state machine's states except <see cref="InitState"/>. Handles the events for losing and closing the
/// connection.
/// </summary>
public class DefaultState : State
{
    public static EventArgs ConnectionLost { get; } = new("default_state_connection_lost");

    public static CloseConnectionEventArgs CloseConnection => new("default_state_close_connection");

    /// <summary>Whether this state is being left because the connection was lost or must be closed.</summary>
    protected bool IsConnectionLost { get; private set; }

    public override void OnEnter(Args? args)
    {
        IsConnectionLost = false;
        base.OnEnter(args);
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (!args.Is(ConnectionLost) && !args.Is(CloseConnection)) return null;

        IsConnectionLost = true;
        if (args.Is(ConnectionLost)) return new Transition<ConnectionLostState>();
        return args is CloseConnectionEventArgs { Exception: { } cause }
            ? new Transition<CloseConnectionState, CloseConnectionArgs>(new(cause))
            : new Transition<CloseConnectionState>();
    }
}
