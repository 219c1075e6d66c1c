namespace Brassfold.Common.Model.Fsm;

/// <summary>A state's answer to an event: the exact class of the state to enter.</summary>
public interface ITransition<TState>
{
    Type ToState { get; }

    void OnEnter();
}

/// <summary>A transition that brings arguments for the entry.</summary>
public interface ITransition<TState, out TArgs> : ITransition<TState>
{
    TArgs Args { get; }
}
