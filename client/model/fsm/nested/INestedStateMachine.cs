namespace Brassfold.Common.Model.Fsm;

public delegate void LayerChangeDelegate(int fromLayer, int toLayer, Type toState);

/// <summary>Read-only access to the nested state machine. Its current state shows which window is open.</summary>
public interface IReadOnlyNestedStateMachine : IReadOnlyStateMachine
{
    /// <summary>
    /// Raised before every change of the nested state. The arguments show whether the next window will cover the current one or replace it.
    /// </summary>
    event LayerChangeDelegate OnLayerChange;
}

/// <summary>
/// The nested state machine. Its current state shows which window is open. Each <see cref="NestingState"/> adds its own nested states.
/// </summary>
public interface INestedStateMachine : IStateMachine, IReadOnlyNestedStateMachine
{
    /// <summary>
    /// Stops the state machine without raising an event on the main one. <paramref name="withError"/> is true if the connection was lost.
    /// </summary>
    void Terminate(bool withError);
}
