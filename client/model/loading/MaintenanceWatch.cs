using Brassfold.Common.Model.Connection;

namespace Brassfold.Cinderlot.Model.Loading;

/// <summary>Asks the server now and then whether its maintenance is over, and then has the game load.</summary>
/// <remarks>The announced end alone would not do: this device's clock may be wrong, and the server refuses whoever comes early.</remarks>
public sealed class MaintenanceWatch(
    INestedStateMachine windows, EndpointDirectory directory, IGameLoadStateManager loads, TimeProvider clock) : ITickable
{
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(10);
    private static readonly TimeSpan ClockTolerance = TimeSpan.FromMinutes(1);

    private long lastAsked;

    public void Tick()
    {
        if (windows.CurrentState is not IServerMaintenanceState || clock.GetElapsedTime(lastAsked) < Pause) return;

        lastAsked = clock.GetTimestamp();
        directory.GetEndpointsAsync().ContinueWithCallbacks(
            list => LoadUnless(IsStillNamed(list.MaintenanceUntil?.ToDateTime())),
            failure => LoadUnless(failure is ServerMaintenanceException closed
                ? IsStillNamed(closed.MaintenanceUntil)
                : Outage.Explains(failure))); // a host that is off is being worked on
    }

    /// <summary>Another end is news for the player, which the load brings.</summary>
    /// <remarks>The end may have come by this device's clock, which may be fast. But some servers name it for ever.</remarks>
    private bool IsStillNamed(DateTime? until) =>
        until == loads.Maintenance?.Until && clock.GetUtcNow().UtcDateTime < until + ClockTolerance;

    private void LoadUnless(bool isClosed)
    {
        if (!isClosed && windows.CurrentState is IServerMaintenanceState) windows.Event(ServerMaintenanceState.Over);
    }
}
