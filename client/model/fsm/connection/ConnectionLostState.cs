namespace Brassfold.Common.Model.Fsm;

public interface IConnectionLostState : IState;

/// <summary>The connection is gone for good: the player can load the game again.</summary>
public sealed class ConnectionLostState : DefaultState, IConnectionLostState
{
    // PENDING(flow): its transitions
    public static EventArgs Reconnect { get; } = new("connectionlost_state_reconnect");
}
