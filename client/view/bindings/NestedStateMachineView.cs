namespace Brassfold.Common.View.Fsm;

/// <summary>
/// The base class of views that are active while a certain window is open. Such a view needs no view-model. If another window
/// opens above that window, the view remains active, but is not interactive.
/// </summary>
public abstract class NestedStateMachineView<TState> : BaseBindableBehaviour
{
    private readonly ModelItem<bool> isActive = new(false);
    private readonly ModelItem<bool> isInteractive = new(false);

    public IReadOnlyModelItem<bool> IsActive => isActive;

    public IReadOnlyModelItem<bool> IsInteractive => isInteractive;

    [Inject]
    public void Initialize(IReadOnlyNestedStateMachine windows)
    {
        windows.OnStateChanged += Windows_OnStateChanged;
        windows.OnLayerChange += Windows_OnLayerChange;
        OnUnbind(() => windows.OnStateChanged -= Windows_OnStateChanged);
        OnUnbind(() => windows.OnLayerChange -= Windows_OnLayerChange);
        isInteractive.Set(windows.CurrentState is TState);
        if (isInteractive.Value) Activate();
    }

    protected virtual void Enter()
    {
    }

    protected virtual void Exit()
    {
    }

    private void Activate()
    {
        isActive.Set(true);
        Enter();
    }

    private void Windows_OnStateChanged(Type? fromState, Type toState, Args? args)
    {
        if (!typeof(TState).IsAssignableFrom(toState)) return;

        isInteractive.Set(true);
        Activate();
    }

    private void Windows_OnLayerChange(int fromLayer, int toLayer, Type toState)
    {
        if (!isActive.Value) return;

        isInteractive.Set(false);
        if (typeof(TState).IsAssignableFrom(toState) || fromLayer < toLayer) return;

        isActive.Set(false);
        Exit();
    }
}
