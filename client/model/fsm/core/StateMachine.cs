namespace Brassfold.Common.Model.Fsm;

/// <summary>Moves from state to state as events are answered.</summary>
/// <remarks>
/// An exit runs at once; the notification and the entry wait in a queue. So when a listener raises the next event,
/// everybody still hears of the changes in the order in which they happened.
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

    /// <summary>Raised when a transition has been chosen, before anything changes.</summary>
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
        if (currentState is not { } asked) return;

        bool isDoubleTap = args.Id == lastEventId;
        lastEventId = args.Id;

        int flow = flowsEnded;
        if (asked.Event(args) is { } transition)
        {
            // Answering the event may itself have ended the flow, and the next place may have started its own.
            if (flow == flowsEnded) Follow(args, transition);
        }
        else if (requireTransition && !isDoubleTap)
        {
            logger.LogEvent(args, asked, null, stateChangedProcessing, stateEnterProcessing);
            throw new InvalidTransitionException(args, asked, logger.Dump());
        }
    }

    /// <summary>Enters a state to which no event leads from here, for tools that show one window.</summary>
    internal void Jump(Type state, Args? args = null) => ChangeState(state, args);

    protected virtual void ChangeState(Type newState, Args? args)
    {
        IState next = States[newState];
        currentState?.OnExit();

        callbackQueue.Enqueue(() => MakeCurrent(next, args));
        callbackQueue.Enqueue(() => Enter(next, args));
        RunCallbacks();
    }

    /// <summary>Forgets the current state and all others, without an exit.</summary>
    private protected void Stop()
    {
        currentState = null;
        flowsEnded++;
        States.Clear();
    }

    private void Follow(EventArgs cause, ITransition<IState> transition)
    {
        Args? entryArgs = (transition as ITransition<IState, Args>)?.Args;
        logger.LogEvent(cause, currentState!, transition.ToState, stateChangedProcessing, stateEnterProcessing);
        OnStateChangeRequested?.Invoke(currentState!.GetType(), transition.ToState, entryArgs);
        transition.OnEnter();
        ChangeState(transition.ToState, entryArgs);
    }

    private void RunCallbacks()
    {
        // A screen that throws must not leave the new state current but never entered: the player could not leave it.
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
