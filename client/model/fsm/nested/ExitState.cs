namespace Brassfold.Common.Model.Fsm;

/// <summary>
/// Leaves a main state. The nested state machine stops when it enters this state, so the state never receives an event, and its exit method
/// is never called.
/// </summary>
public class ExitState(EventArgs exitEvent) : NestedState, IExitState
{
    public EventArgs ExitEvent { get; } = exitEvent;

    public override ITransition<IState>? Event(EventArgs args) => throw new NotSupportedException($"{GetType().Name} accepts no events");

    public override void OnExit() => throw new NotSupportedException($"{GetType().Name} cannot be left");
}
