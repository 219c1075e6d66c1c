namespace Zelkor.ZelkorLib.Realtime.Rooms;

/// <summary>Tells the backend of a room's changes one after another; the first failure ends it.</summary>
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
        // Never on the caller's thread, which may have locked the room.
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
