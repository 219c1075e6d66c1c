namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>A type of pop-up that opens automatically when its condition is met.</summary>
public abstract class BaseAccessibility(INestedStateMachine windows)
{
    /// <summary>The marker interface of the states over which the pop-up may open.</summary>
    public abstract Type State { get; }

    protected INestedStateMachine StateMachine { get; } = windows;

    public virtual bool Check(Type toState) => State.IsAssignableFrom(toState) && OpenRequire();

    public abstract void Apply();

    protected abstract bool OpenRequire();
}
