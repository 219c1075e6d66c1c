using System.Collections.Concurrent;

namespace Cinderlot.Host.Sessions;

/// <summary>
/// Locks the players' records. Only one session at a time can use a record, from before it is loaded until its last save has ended.
/// </summary>
internal sealed class PlayerSlots
{
    // How long a login waits until the player's other session has ended. The time is short, because clients wait only 15 seconds for a
    // login and 10 seconds for the calls queued behind it.
    private static readonly TimeSpan Timeout = TimeSpan.FromSeconds(6);

    private readonly ConcurrentDictionary<long, Slot> slots = new();

    /// <summary>Locks a player's record. Returns null if it is already locked.</summary>
    public IDisposable? TryAcquire(long playerId, HostConnection? holder = null)
    {
        var slot = new Slot(this, playerId, holder);
        return slots.TryAdd(playerId, slot) ? slot : null;
    }

    public bool IsInUse(long playerId) => slots.ContainsKey(playerId);

    /// <summary>Disconnects the session that uses the record, waits for its save, and locks the record.</summary>
    /// <exception cref="TimeoutException">The other session did not end in time.</exception>
    public async Task<IDisposable> AcquireAsync(long playerId, HostConnection? holder, Action<HostConnection> dismiss)
    {
        Task deadline = Task.Delay(Timeout);
        while (true)
        {
            if (TryAcquire(playerId, holder) is { } slot) return slot;
            if (!slots.TryGetValue(playerId, out Slot? current)) continue;

            if (current.Holder is { } other) dismiss(other);
            if (await Task.WhenAny(current.Freed, deadline) == deadline)
                throw new TimeoutException($"The previous session of player {playerId} has not ended yet");
        }
    }

    private sealed class Slot(PlayerSlots slots, long playerId, HostConnection? holder) : IDisposable
    {
        private readonly TaskCompletionSource freed = new(TaskCreationOptions.RunContinuationsAsynchronously);

        public HostConnection? Holder => holder;

        public Task Freed => freed.Task;

        public void Dispose()
        {
            slots.slots.TryRemove(KeyValuePair.Create(playerId, this));
            freed.TrySetResult();
        }
    }
}
