namespace Brassfold.Common.Model.SimpleFsm;

public interface ISimpleStateMachine
{
    void Event(EventArgs args);
    void Add(ISimpleState state);
    void Start<T>() where T : ISimpleState;
}

/// <summary>
/// A simple state machine for a single object. It does not pass arguments to its states, notify listeners or queue events.
/// </summary>
public class SimpleStateMachine : ISimpleStateMachine
{
    private readonly StateTable<ISimpleState> states;
    private ISimpleState? currentState;

    public SimpleStateMachine() => states = new StateTable<ISimpleState>(GetType());

    public bool IsRunning => currentState is not null;

    public void Add(ISimpleState state) => states.Add(state, IsRunning);

    public void Start<T>() where T : ISimpleState
    {
        states.CheckCanStart(IsRunning);
        ChangeState(typeof(T));
    }

    public void Event(EventArgs args)
    {
        if (currentState is null) return;

        Type next = currentState.Event(args) ?? throw new InvalidOperationException(
            $" Returned type of next state  is null on event {args.Id} in {currentState.GetType().Name}");
        if (next != currentState.GetType()) ChangeState(next);
    }

    private void ChangeState(Type newState)
    {
        ISimpleState next = states[newState];
        currentState?.OnExit();
        currentState = next;
        next.OnEnter();
    }
}
