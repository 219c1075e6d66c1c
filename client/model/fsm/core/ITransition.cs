namespace Brassfold.Common.Model.Fsm;

/// <summary>The response of a state to an event. Contains the exact class of the next state.</summary>
public interface ITransition<TState>
{
    Type ToState { get; }

    void OnEnter();
}

/// <summary>A transition with arguments for the next state.</summary>
public interface ITransition<TState, out TArgs> : ITransition<TState>
{
    TArgs Args { get; }
}
