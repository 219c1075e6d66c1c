namespace Brassfold.Common.Model.Fsm;

public interface IServiceExitState : IExitState;

/// <summary>Stops the nested state machine because the main state machine is changing its state.</summary>
public sealed class ServiceExitState() : ExitState(new EventArgs("")), IServiceExitState;
