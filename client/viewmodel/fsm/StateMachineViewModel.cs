namespace Brassfold.Common.ViewModel.Fsm;

/// <summary>
/// Base class for view-models that are active while the state machine is in a state of type <typeparamref name="TState"/>.
/// </summary>
public abstract class StateMachineViewModel<TState> : BaseBindable, IViewModel
{
    private readonly ModelItem<bool> isActive;
    private bool mustCallEnter;

    protected StateMachineViewModel(IReadOnlyStateMachine stateMachine)
    {
        mustCallEnter = stateMachine.CurrentState is TState;
        isActive = new ModelItem<bool>(mustCallEnter);
        Machine = stateMachine;
        stateMachine.OnStateChanged += StateMachine_OnStateChanged;
    }

    public virtual IReadOnlyModelItem<bool> IsActive => isActive;

    protected IReadOnlyStateMachine Machine { get; }

    /// <summary>
    /// Runs <see cref="Enter"/> for a view-model that was created while its state was already active. The container calls this method,
    /// because the derived class is not ready during the base constructor.
    /// </summary>
    [Inject]
    public void CatchUp()
    {
        if (mustCallEnter) Activate(enter: true);
    }

    public override void Dispose()
    {
        base.Dispose();
        Machine.OnStateChanged -= StateMachine_OnStateChanged;
    }

    protected static bool Matches(Type? state) => state?.IsAssignableTo(typeof(TState)) == true;

    protected virtual void Enter()
    {
    }

    protected virtual void Exit()
    {
    }

    protected virtual void StateMachine_OnStateChanged(Type? fromState, Type toState, Args? args)
    {
        if (Matches(fromState)) Deactivate();
        if (Matches(toState)) Activate(enter: !Matches(fromState));
    }

    private protected void Deactivate()
    {
        mustCallEnter = false;
        isActive.Set(false);
        Exit();
    }

    private void Activate(bool enter)
    {
        mustCallEnter = false;
        isActive.Set(true);
        if (enter) Enter();
    }
}
