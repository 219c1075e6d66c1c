namespace Brassfold.Common.Model.Fsm;

public interface IReadOnlyState;

/// <summary>
/// A state of a state machine. It is created once and can be entered many times. It keeps the values of earlier visits, unless
/// <see cref="OnEnter"/> resets them.
/// </summary>
public interface IState : IReadOnlyState
{
    void OnEnter(Args? args);

    /// <summary>Handles an event while this state is the current one.</summary>
    /// <returns>The transition to the next state, or null if the event does not change the state.</returns>
    ITransition<IState>? Event(EventArgs args);

    void OnExit();
}
