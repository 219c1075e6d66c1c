namespace Brassfold.Common.Model.Fsm;

/// <summary>A transition to a state that is only known at run time, such as the state that opened a pop-up.</summary>
public class Transition(Type toState) : ITransition<IState>
{
    public Type ToState { get; set; } = toState;

    public virtual void OnEnter() => Log.Info($"-> {ToState.Name}");
}

/// <summary>A transition to <typeparamref name="TState"/>, or to the state that is passed to the constructor.</summary>
public class Transition<TState>(Type toState) : Transition(toState)
    where TState : IState
{
    public Transition() : this(typeof(TState))
    {
    }
}

/// <summary>A transition with arguments for the entry of the next state.</summary>
public class Transition<TState, TArgs>(Type toState, TArgs args) : Transition<TState>(toState), ITransition<IState, Args>
    where TState : IState
    where TArgs : Args
{
    public Transition(TArgs args) : this(typeof(TState), args)
    {
    }

    public TArgs Args { get; } = args;

    Args ITransition<IState, Args>.Args => Args;
}
