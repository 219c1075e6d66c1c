namespace Brassfold.Common.Model.Fsm;

public delegate void LayerChangeDelegate(int fromLayer, int toLayer, Type toState);

/// <summary>The nested state machine, for code that only observes it. Its current state shows which window is open.</summary>
public interface IReadOnlyNestedStateMachine : IReadOnlyStateMachine
{
    /// <summary>
    /// Raised before every change of the nested state. A view can then distinguish whether another window will cover or replace it.
    /// </summary>
    event LayerChangeDelegate OnLayerChange;
}

/// <summary>The nested state machine. Its current state shows which window is open. Each main state adds its own nested states.</summary>
public interface INestedStateMachine : IStateMachine, IReadOnlyNestedStateMachine
{
    /// <summary>
    /// Stops the state machine without an event for the main one. <paramref name="withError"/> is true if the connection was lost.
    /// </summary>
    void Terminate(bool withError);
}
