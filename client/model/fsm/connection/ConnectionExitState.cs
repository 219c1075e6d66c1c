namespace Brassfold.Common.Model.Fsm;

public interface IConnectionExitState : IExitState;

/// <summary>Stops the nested state machine after a lost connection, without notifying the main state machine.</summary>
public sealed class ConnectionExitState() : ExitState(new EventArgs("")), IConnectionExitState;
