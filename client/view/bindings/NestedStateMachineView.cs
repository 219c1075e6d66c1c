namespace Brassfold.Common.View.Fsm;

/// <summary>A view without a view-model that follows a window's state: under a pop-up it stays active, but not interactive.</summary>
public abstract class NestedStateMachineView<TState> : BaseBindableBehaviour
{
    private readonly ModelItem<bool> isActive = new(false);
    private readonly ModelItem<bool> isInteractive = new(false);

    public IReadOnlyModelItem<bool> IsActive => isActive;

    public IReadOnlyModelItem<bool> IsInteractive => isInteractive;

    [Inject]
    public void Initialize(IReadOnlyNestedStateMachine stateMachine)
    {
        stateMachine.OnStateChanged += StateMachine_OnStateChanged;
        stateMachine.OnLayerChange += StateMachine_OnLayerChange;
        OnUnbind(() => stateMachine.OnStateChanged -= StateMachine_OnStateChanged);
        OnUnbind(() => stateMachine.OnLayerChange -= StateMachine_OnLayerChange);
        if (stateMachine.CurrentState is TState) Activate();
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

    private void StateMachine_OnStateChanged(Type? fromState, Type toState, Args? args)
    {
        if (!typeof(TState).IsAssignableFrom(toState)) return;

        isInteractive.Set(true);
        Activate();
    }

    private void StateMachine_OnLayerChange(int fromLayer, int toLayer, Type toState)
    {
        if (!isActive.Value) return;

        isInteractive.Set(false);
        if (typeof(TState).IsAssignableFrom(toState) || fromLayer < toLayer) return;

        isActive.Set(false);
        Exit();
    }
}
