namespace Brassfold.Common.Model.Fsm;

public interface IServerMaintenanceState : INestedState;

/// <summary>Waits for the end of a maintenance. Then the game loads automatically.</summary>
public sealed class ServerMaintenanceState : NestedState, IServerMaintenanceState, ILaunchFailedState
{
    public static EventArgs Over { get; } = new("servermaintenance_over");

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(ConnectionPending)) return null; // the game connects again when the maintenance is over
        return args.Is(Over) ? new Transition<GameLoadEntryState>() : base.Event(args);
    }
}
