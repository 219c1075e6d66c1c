namespace Brassfold.Common.Model.Fsm;

public delegate void StateChangeDelegate(Type? fromState, Type toState, Args? args);

/// <summary>A machine as view-models follow it.</summary>
public interface IReadOnlyStateMachine
{
    /// <summary>Raised when the new state is current, before it is entered.</summary>
    event StateChangeDelegate OnStateChanged;

    bool IsRunning { get; }
    IReadOnlyState? CurrentState { get; }
}

/// <summary>A machine as models drive it.</summary>
public interface IStateMachine : IReadOnlyStateMachine
{
    /// <summary>Raises an event that the current state may leave unanswered unless <paramref name="requireTransition"/> is set.</summary>
    void Event(EventArgs args, bool requireTransition);

    /// <summary>Raises an event that the current state must answer.</summary>
    void Event(EventArgs args);

    void Add(IState state);
    void Start<T>() where T : IState;
}

/// <summary>The machine that says where the player is, as view-models follow it.</summary>
public interface IReadOnlyMainStateMachine : IReadOnlyStateMachine;

/// <summary>The machine that says where the player is: loading, town, map, battle.</summary>
public interface IMainStateMachine : IStateMachine, IReadOnlyMainStateMachine;
