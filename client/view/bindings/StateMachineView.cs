namespace Brassfold.Common.View.Fsm;

/// <summary>
/// The base class of views that are active in one part of the game, such as the town, the map or a battle. Such a view needs no view-model.
/// </summary>
public abstract class StateMachineView<TState> : BaseBindableBehaviour
{
    private readonly ModelItem<bool> isActive = new(false);

    public IReadOnlyModelItem<bool> IsActive => isActive;

    [Inject]
    public void Initialize(IReadOnlyMainStateMachine places)
    {
        places.OnStateChanged += StateMachine_OnStateChanged;
        OnUnbind(() => places.OnStateChanged -= StateMachine_OnStateChanged);
        if (places.CurrentState is { } state) StateMachine_OnStateChanged(null, state.GetType(), null);
    }

    protected virtual void Enter()
    {
    }

    protected virtual void Exit()
    {
    }

    protected virtual void StateMachine_OnStateChanged(Type? fromState, Type toState, Args? args)
    {
        bool leaves = typeof(TState).IsAssignableFrom(fromState);
        if (leaves)
        {
            isActive.Set(false);
            Exit();
        }

        if (!typeof(TState).IsAssignableFrom(toState)) return;

        isActive.Set(true);
        if (!leaves) Enter();
    }
}
