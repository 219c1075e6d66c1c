namespace Brassfold.Common.Model.Fsm;

public delegate void LayerChangeDelegate(int fromLayer, int toLayer, Type toState);

/// <summary>The machine that says which window is open, as view-models follow it.</summary>
public interface IReadOnlyNestedStateMachine : IReadOnlyStateMachine
{
    /// <summary>Raised before every change, so that a view can tell being covered from being replaced.</summary>
    event LayerChangeDelegate OnLayerChange;
}

/// <summary>The machine that says which window is open. Each place fills it anew with its own states.</summary>
public interface INestedStateMachine : IStateMachine, IReadOnlyNestedStateMachine
{
    /// <summary>Ends the running flow without telling the main machine.</summary>
    void Terminate(bool withError);
}
