namespace Brassfold.Common.Model.Fsm;

/// <summary>Changes its state in response to events.</summary>
/// <remarks>
/// The old state is left immediately. The notification of the listeners and the entry of the new state are queued. If a listener raises
/// another event, the states are therefore still entered in the right order.
/// </remarks>
public class StateMachine : IStateMachine
{
    private readonly StateMachineLogger logger = new(capacity: 12);
    private readonly Queue<Action> callbackQueue = [];
    private IState? currentState;
    private string? lastEventId;
    private int flowsEnded;
    private bool stateChangedProcessing;
    private bool stateEnterProcessing;

    public StateMachine() => States = new StateTable<IState>(GetType());

    /// <summary>Raised when a transition has been chosen, before the state changes.</summary>
    public event StateChangeDelegate? OnStateChangeRequested;

    public event StateChangeDelegate? OnStateChanged;

    public bool IsRunning => currentState is not null;

    public IReadOnlyState? CurrentState => currentState;

    private protected StateTable<IState> States { get; }

    public virtual void Add(IState state) => States.Add(state, IsRunning);

    public virtual void Start<T>() where T : IState
    {
        States.CheckCanStart(IsRunning);
        ChangeState(typeof(T), null);
    }

    public virtual void Event(EventArgs args) => Event(args, requireTransition: true);

    public void Event(EventArgs args, bool requireTransition)
    {
        if (currentState is not { } handler) return;

        bool isDoubleTap = args.Id == lastEventId;
        lastEventId = args.Id;

        int flow = flowsEnded;
        if (handler.Event(args) is { } transition)
        {
            // If the event has stopped this state machine, the transition is ignored. The next main state may already have started the
            // machine again with other states.
            if (flow == flowsEnded) Perform(args, transition);
        }
        else if (requireTransition && !isDoubleTap)
        {
            logger.LogEvent(args, handler, null, stateChangedProcessing, stateEnterProcessing);
            throw new InvalidTransitionException(args, handler, logger.Dump());
        }
    }

    /// <summary>Enters a state without an event. Tools use this to show a single window or place.</summary>
    internal void Jump(Type state, Args? args = null) => ChangeState(state, args);

    protected virtual void ChangeState(Type newState, Args? args)
    {
        IState next = States[newState];
        currentState?.OnExit();

        callbackQueue.Enqueue(() => MakeCurrent(next, args));
        callbackQueue.Enqueue(() => Enter(next, args));
        RunCallbacks();
    }

    /// <summary>Stops the state machine and removes all its states. The exit method of the current state is not called.</summary>
    private protected void Stop()
    {
        currentState = null;
        flowsEnded++;
        States.Clear();
    }

    private void Perform(EventArgs cause, ITransition<IState> transition)
    {
        Args? entryArgs = (transition as ITransition<IState, Args>)?.Args;
        logger.LogEvent(cause, currentState!, transition.ToState, stateChangedProcessing, stateEnterProcessing);
        OnStateChangeRequested?.Invoke(currentState!.GetType(), transition.ToState, entryArgs);
        transition.OnEnter();
        ChangeState(transition.ToState, entryArgs);
    }

    private void RunCallbacks()
    {
        // The remaining callbacks must run even after an exception. Otherwise the new state would be current but not entered, and the
        // player could get stuck in it.
        var failures = new FirstFailure();
        while (callbackQueue.TryDequeue(out Action? callback)) failures.Run(callback);
        failures.Throw();
    }

    private void MakeCurrent(IState next, Args? args)
    {
        IState? previous = currentState;
        currentState = next;
        logger.LogChange(previous, next.GetType(), stateChangedProcessing, stateEnterProcessing);

        stateChangedProcessing = true;
        try
        {
            OnStateChanged?.Invoke(previous?.GetType(), next.GetType(), args);
        }
        finally
        {
            stateChangedProcessing = false;
        }
    }

    private void Enter(IState state, Args? args)
    {
        logger.LogEnter(state, stateChangedProcessing, stateEnterProcessing);

        stateEnterProcessing = true;
        try
        {
            state.OnEnter(args);
        }
        finally
        {
            stateEnterProcessing = false;
        }
    }
}
