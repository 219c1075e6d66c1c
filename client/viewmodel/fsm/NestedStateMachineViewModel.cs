namespace Brassfold.Common.ViewModel.Fsm;

/// <summary>Base class for view-models of windows. Below a popup, the window stays active, but is not interactive.</summary>
/// <remarks><c>Enter</c> runs each time the state is entered, also when a popup above it closes.</remarks>
public abstract class NestedStateMachineViewModel<TState> : StateMachineViewModel<TState>, IInteractableViewModel
{
    private readonly IReadOnlyNestedStateMachine windows;
    private readonly ModelItem<bool> isInteractive;
    private int layer;

    protected NestedStateMachineViewModel(IReadOnlyNestedStateMachine windows, bool isInteractive = false) : base(windows)
    {
        this.windows = windows;
        if (windows.CurrentState is TState and INestedState current)
        {
            // The window is already open, so the view-model must be interactive from the start.
            isInteractive = true;
            layer = current.Layer;
        }

        this.isInteractive = new ModelItem<bool>(isInteractive);
        windows.OnLayerChange += Windows_OnLayerChange;
    }

    public virtual IReadOnlyModelItem<bool> IsInteractive => isInteractive;

    /// <summary>Locks the window until it is entered again or the popup above it closes.</summary>
    public void DisableInteractive() => isInteractive.Set(false);

    public override void Dispose()
    {
        base.Dispose();
        windows.OnLayerChange -= Windows_OnLayerChange;
    }

    protected override void StateMachine_OnStateChanged(Type? fromState, Type toState, Args? args)
    {
        if (Matches(toState))
        {
            isInteractive.Set(true);
            if (args is LayerArgs layerArgs) layer = layerArgs.Layer;
        }

        // Pass no previous state, so that the base class does not deactivate the window. Windows_OnLayerChange does this, because a popup
        // above the window must not close it.
        base.StateMachine_OnStateChanged(null, toState, args);
    }

    private void Windows_OnLayerChange(int fromLayer, int toLayer, Type toState)
    {
        if (!IsActive.Value) return;

        isInteractive.Set(false);
        bool isOnlyCovered = layer < toLayer;
        if (!Matches(toState) && !isOnlyCovered) Deactivate();
    }
}
