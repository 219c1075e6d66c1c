namespace Brassfold.Common.Model.Fsm;

public interface IServiceExitState : IExitState;

/// <summary>The quiet end of a place that the main machine left by itself.</summary>
public sealed class ServiceExitState() : ExitState(new EventArgs("")), IServiceExitState;
