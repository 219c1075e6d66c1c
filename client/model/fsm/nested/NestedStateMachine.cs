namespace Brassfold.Common.Model.Fsm;

/// <summary>
/// The state machine for the windows of all main states. When it enters an exit state, it stops and removes all its states.
/// </summary>
public sealed class NestedStateMachine : StateMachine, INestedStateMachine
{
    private const string Name = nameof(NestedStateMachine);

    private IMainStateMachine parent = null!;

    public event LayerChangeDelegate? OnLayerChange;

    private int ServiceExits => States.All.Count(state => state is IServiceExitState);

    [Inject]
    public void Initialize(IMainStateMachine parent) => this.parent = parent;

    public override void Start<T>()
    {
        if (!States.All.Any(state => state is IEntryState))
            throw new InvalidOperationException($"{Name} cannot be started without entry states");
        if (!States.All.Any(state => state is IExitState))
            throw new InvalidOperationException($"{Name} cannot be started without exit states");
        if (ServiceExits > 1)
            throw new InvalidOperationException($"{Name} cannot be started with more than one service exit state");
        if (!typeof(T).IsAssignableTo(typeof(IEntryState)))
            throw new ArgumentException($"{Name} cannot be started at non-entry state");

        base.Start<T>();
    }

    public void Terminate(bool withError)
    {
        if (!IsRunning) throw new InvalidOperationException($"{Name} cannot be terminated since it is not running");
        if (!withError && ServiceExits == 0)
            throw new InvalidOperationException($"{Name} cannot be terminated since ServiceExitState is not defined");

        Event(withError ? NestedState.ConnectionExit : NestedState.ServiceExit);
    }

    protected override void ChangeState(Type newState, Args? args)
    {
        IState next = States.Find(newState)
            ?? throw new KeyNotFoundException($"The given state is not found in nested state machine - {newState.Name}");

        // The change must be completed even if a view throws an exception. Otherwise the game could stay in an exit state, which handles no
        // events.
        var failures = new FirstFailure();
        failures.Run(() => OnLayerChange?.Invoke(LayerOf(CurrentState), (args as LayerArgs)?.Layer ?? LayerOf(next), newState));
        failures.Run(() => base.ChangeState(newState, args));
        if (CurrentState is IExitState exit) failures.Run(() => Leave(exit));
        failures.Throw();
    }

    private static int LayerOf(IReadOnlyState? state) => (state as INestedState)?.Layer ?? 0;

    private void Leave(IExitState exit)
    {
        Stop();
        if (exit is not (IServiceExitState or IConnectionExitState)) parent.Event(exit.ExitEvent);
    }
}
