namespace Zelkor.ZelkorLib.Realtime.Rooms;

/// <summary>Reports a room's changes to the backend one after another. After the first error, it reports nothing more.</summary>
internal sealed class RoomSynchronization(ServerGameRoom room)
{
    private readonly Lock mutex = new();
    private Task last = Task.CompletedTask;
    private volatile RoomSynchronizationException? failure;

    public RoomSynchronizationException? Failure => failure;

    public void Enqueue(MethodEnum method, Func<Task> operation, Action? onSuccess = null)
    {
        if (failure is not null) return;

        lock (mutex)
            last = RunAfter(last, method, operation, onSuccess);
    }

    private async Task RunAfter(Task previous, MethodEnum method, Func<Task> operation, Action? onSuccess)
    {
        // The report is never sent on the caller's thread, because the caller may have locked the room.
        await previous.ConfigureAwait(ConfigureAwaitOptions.ForceYielding);
        if (failure is not null) return;

        try
        {
            await operation().ConfigureAwait(false);
            onSuccess?.Invoke();
        }
        catch (Exception error)
        {
            failure = new RoomSynchronizationException(method, room, error);
        }
    }
}
