namespace Brassfold.Common.Model.Fsm;

/// <summary>A state that answers nothing yet.</summary>
public abstract class State : IState
{
    public virtual void OnEnter(Args? args) => LogStateName();

    public virtual ITransition<IState>? Event(EventArgs args) => null;

    public virtual void OnExit()
    {
    }

    protected virtual void LogStateName() => Log.Info($"-----{GetType().Name}-----");
}
