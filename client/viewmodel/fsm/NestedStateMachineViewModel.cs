namespace Brassfold.Common.ViewModel.Fsm;

/// <summary>The view-model of a window: under a pop-up of a higher layer it stays active, but not interactive.</summary>
/// <remarks><c>Enter</c> runs each time its state is entered, also when a pop-up closes over it.</remarks>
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
            // The window was made while it stood open already.
            isInteractive = true;
            layer = current.Layer;
        }

        this.isInteractive = new ModelItem<bool>(isInteractive);
        windows.OnLayerChange += Windows_OnLayerChange;
    }

    public virtual IReadOnlyModelItem<bool> IsInteractive => isInteractive;

    /// <summary>Locks the window until it is next entered or uncovered.</summary>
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

        // Whether the window is left is decided by the layers alone.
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
