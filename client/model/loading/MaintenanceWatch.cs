using Brassfold.Common.Model.Connection;

namespace Brassfold.Cinderlot.Model.Loading;

/// <summary>Checks regularly whether the server's maintenance is over, and then loads the game.</summary>
/// <remarks>
/// The announced end is not sufficient, because the clock of this device may be wrong and the server rejects players who log in too early.
/// </remarks>
public sealed class MaintenanceWatch(
    INestedStateMachine windows, EndpointDirectory directory, IGameLoadStateManager loads, TimeProvider clock) : ITickable
{
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(10);

    // For this time after its announced end, a maintenance is still regarded as running. The clock of this device may be fast, and the
    // server may start late.
    private static readonly TimeSpan Tolerance = TimeSpan.FromMinutes(2);

    private long lastRequest;

    public void Tick()
    {
        if (windows.CurrentState is not IServerMaintenanceState || clock.GetElapsedTime(lastRequest) < Pause) return;

        lastRequest = clock.GetTimestamp();
        directory.GetEndpointsAsync().ContinueWithCallbacks(
            list => LoadUnlessClosed(IsStillRunning(list.MaintenanceUntil?.ToDateTime())),
            failure => LoadUnlessClosed(failure is ServerMaintenanceException closed
                ? IsStillRunning(closed.MaintenanceUntil)
                : Outage.IsCauseOf(failure) && IsStillRunning(loads.Maintenance?.Until))); // the server may be off during maintenance
    }

    /// <summary>
    /// Whether the maintenance is still running. Returns false if its end has changed, because the game must then load to show the new one.
    /// </summary>
    /// <remarks>The clock is checked, too, because the server may still be off long after the announced end.</remarks>
    private bool IsStillRunning(DateTime? until) =>
        until == loads.Maintenance?.Until && clock.GetUtcNow().UtcDateTime < until + Tolerance;

    private void LoadUnlessClosed(bool isClosed)
    {
        if (!isClosed && windows.CurrentState is IServerMaintenanceState) windows.Event(ServerMaintenanceState.Over);
    }
}
