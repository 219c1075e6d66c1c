namespace Brassfold.Common.Model.Fsm;

/// <summary>A state as those see it who only follow a machine.</summary>
public interface IReadOnlyState;

/// <summary>One state of a machine. It is built once and entered many times, so its entry resets what a visit leaves behind.</summary>
public interface IState : IReadOnlyState
{
    void OnEnter(Args? args);

    /// <returns>Where the event leads; null when this state has no answer to it.</returns>
    ITransition<IState>? Event(EventArgs args);

    void OnExit();
}
