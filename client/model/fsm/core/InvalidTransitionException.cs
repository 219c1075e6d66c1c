namespace Brassfold.Common.Model.Fsm;

/// <summary>The current state had no answer to an event that needed one.</summary>
public sealed class InvalidTransitionException(EventArgs args, IState currentState, string log) : Exception
{
    public EventArgs Args { get; } = args;

    public IState CurrentState { get; } = currentState;

    public string UserMessage => $"No required transition returned on event {Args.Id} in {CurrentState.GetType().Name}";

    public override string Message => $"{UserMessage}\r\n{log}";
}
