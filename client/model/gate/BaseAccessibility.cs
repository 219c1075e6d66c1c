namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>One kind of pop-up that waits at the gate.</summary>
public abstract class BaseAccessibility(INestedStateMachine windows)
{
    /// <summary>The marker of the states over which it may open.</summary>
    public abstract Type State { get; }

    protected INestedStateMachine StateMachine { get; } = windows;

    public virtual bool Check(Type toState) => State.IsAssignableFrom(toState) && OpenRequire();

    public abstract void Apply();

    protected abstract bool OpenRequire();
}
