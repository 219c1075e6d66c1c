namespace Brassfold.Cinderlot.Lib;

public sealed partial class ServerSession
{
    /// <summary>Has the player saved as soon as the running request ends, for what a crash must not undo.</summary>
    internal void RequestCheckpoint() => log.Debug("Checkpoint"); // PENDING(session)

    protected override Task OnCloseAsync()
    {
        SessionClosedAnalytics();
        Workshop_OnClosing();
        return Task.CompletedTask;
    }
}
