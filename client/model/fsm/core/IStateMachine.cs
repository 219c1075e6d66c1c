namespace Brassfold.Common.Model.Fsm;

public delegate void StateChangeDelegate(Type? fromState, Type toState, Args? args);

public interface IReadOnlyStateMachine
{
    /// <summary>Raised when the state has changed, before the new state is entered.</summary>
    event StateChangeDelegate OnStateChanged;

    bool IsRunning { get; }
    IReadOnlyState? CurrentState { get; }
}

/// <summary>A state machine, which changes its state in response to events.</summary>
public interface IStateMachine : IReadOnlyStateMachine
{
    /// <summary>
    /// Raises an event. If the current state returns no transition and <paramref name="requireTransition"/> is true, throws an exception,
    /// unless the previous event had the same ID.
    /// </summary>
    void Event(EventArgs args, bool requireTransition);

    /// <summary>
    /// Raises an event. If the current state returns no transition, throws an exception, unless the previous event had the same ID.
    /// </summary>
    void Event(EventArgs args);

    void Add(IState state);
    void Start<T>() where T : IState;
}

public interface IReadOnlyMainStateMachine : IReadOnlyStateMachine;

/// <summary>The main state machine. Its states are the places where the player can be, such as the town, the map or a battle.</summary>
public interface IMainStateMachine : IStateMachine, IReadOnlyMainStateMachine;
