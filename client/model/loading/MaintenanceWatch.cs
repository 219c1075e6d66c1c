using Brassfold.Common.Model.Connection;

namespace Brassfold.Cinderlot.Model.Loading;

/// <summary>Asks the server now and then whether its maintenance is over, and then has the game load.</summary>
/// <remarks>The announced end alone would not do: this device's clock may be wrong, and the server refuses whoever comes early.</remarks>
public sealed class MaintenanceWatch(
    INestedStateMachine windows, EndpointDirectory directory, IGameLoadStateManager loads, TimeProvider clock) : ITickable
{
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(10);

    // This device's clock may be fast, and the host may come back late.
    private static readonly TimeSpan Tolerance = TimeSpan.FromMinutes(2);

    private long lastAsked;

    public void Tick()
    {
        if (windows.CurrentState is not IServerMaintenanceState || clock.GetElapsedTime(lastAsked) < Pause) return;

        lastAsked = clock.GetTimestamp();
        directory.GetEndpointsAsync().ContinueWithCallbacks(
            list => LoadUnless(Lasts(list.MaintenanceUntil?.ToDateTime())),
            failure => LoadUnless(failure is ServerMaintenanceException closed
                ? Lasts(closed.MaintenanceUntil)
                : Outage.Explains(failure) && Lasts(loads.Maintenance?.Until))); // the host is off during the maintenance
    }

    /// <summary>False also for another end than the player has been told: the game loads to show the new one.</summary>
    /// <remarks>Some servers still name the end long after it has passed.</remarks>
    private bool Lasts(DateTime? until) =>
        until == loads.Maintenance?.Until && clock.GetUtcNow().UtcDateTime < until + Tolerance;

    private void LoadUnless(bool isClosed)
    {
        if (!isClosed && windows.CurrentState is IServerMaintenanceState) windows.Event(ServerMaintenanceState.Over);
    }
}
