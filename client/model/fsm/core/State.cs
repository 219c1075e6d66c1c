namespace Brassfold.Common.Model.Fsm;

/// <summary>The base class of all states. By default, a state handles no events.</summary>
public abstract class State : IState
{
    public virtual void OnEnter(Args? args) => LogStateName();

    public virtual ITransition<IState>? Event(EventArgs args) => null;

    public virtual void OnExit()
    {
    }

    protected virtual void LogStateName() => Log.Info($"-----{GetType().Name}-----");
}
