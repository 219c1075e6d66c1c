namespace Brassfold.Common.Model.Fsm;

public interface IConnectionExitState : IExitState;

/// <summary>The quiet end of a place whose connection was lost.</summary>
public sealed class ConnectionExitState() : ExitState(new EventArgs("")), IConnectionExitState;
