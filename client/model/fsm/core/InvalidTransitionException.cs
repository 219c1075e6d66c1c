namespace Brassfold.Common.Model.Fsm;

/// <summary>Thrown when the current state does not handle an event that requires a transition.</summary>
public sealed class InvalidTransitionException(EventArgs args, IState currentState, string log) : Exception
{
    public EventArgs Args { get; } = args;

    public IState CurrentState { get; } = currentState;

    public string UserMessage => $"No required transition returned on event {Args.Id} in {CurrentState.GetType().Name}";

    public override string Message => $"{UserMessage}\r\n{log}";
}
