namespace Brassfold.Common.Model.Fsm;

public interface IServerMaintenanceUpcomingState : INestedState;

public sealed class ServerMaintenanceUpcomingState : ClosableState, IServerMaintenanceUpcomingState
{
    public static EventArgs Accept { get; } = new("servermaintenanceupcoming_accept");

    protected override ITransition<IState>? GetBackTransition() => null;
}
