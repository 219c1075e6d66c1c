namespace Brassfold.Common.Model.Fsm;

/// <summary>A way out of a place. The machine stops on reaching it, so it is never asked and never left.</summary>
public class ExitState(EventArgs exitEvent) : NestedState, IExitState
{
    public EventArgs ExitEvent { get; } = exitEvent;

    public override ITransition<IState>? Event(EventArgs args) => throw new NotSupportedException($"{GetType().Name} answers no events");

    public override void OnExit() => throw new NotSupportedException($"{GetType().Name} cannot be left");
}
