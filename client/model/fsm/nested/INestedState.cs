namespace Brassfold.Common.Model.Fsm;

/// <summary>A state of the nested state machine, usually an open window.</summary>
public interface INestedState : IState
{
    int Layer { get; }
}

/// <summary>A nested state without its own window.</summary>
public interface IStepState : INestedState;

/// <summary>A state with which the nested state machine can start.</summary>
public interface IEntryState : INestedState;

/// <summary>
/// A state that stops the nested state machine. Except for <see cref="IServiceExitState"/> and <see cref="IConnectionExitState"/>, it also
/// raises an event on the main one.
/// </summary>
public interface IExitState : INestedState
{
    EventArgs ExitEvent { get; }
}
