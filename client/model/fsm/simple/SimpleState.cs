namespace Brassfold.Common.Model.SimpleFsm;

public interface ISimpleState
{
    void OnEnter();

    /// <summary>Handles an event while this state is the current one.</summary>
    /// <returns>The class of the next state. If it is the class of this state, the state does not change.</returns>
    Type Event(EventArgs args);

    void OnExit();
}

/// <summary>The base class for states of a <see cref="SimpleStateMachine"/>. By default, no event changes the state.</summary>
public abstract class SimpleState : ISimpleState
{
    public virtual void OnEnter() => LogStateName();

    public virtual Type Event(EventArgs args) => GetType();

    public virtual void OnExit()
    {
    }

    protected virtual void LogStateName() => Log.Info($"---S_FMS----{GetType().Name}---S_FMS---");
}
