namespace Brassfold.Common.Model.SimpleFsm;

public interface ISimpleState
{
    void OnEnter();

    /// <returns>The class of the state to be in next; its own class means "stay".</returns>
    Type Event(EventArgs args);

    void OnExit();
}

/// <summary>A state of a <see cref="SimpleStateMachine"/> that stays whatever happens.</summary>
public abstract class SimpleState : ISimpleState
{
    public virtual void OnEnter() => LogStateName();

    public virtual Type Event(EventArgs args) => GetType();

    public virtual void OnExit()
    {
    }

    protected virtual void LogStateName() => Log.Info($"---S_FMS----{GetType().Name}---S_FMS---");
}
