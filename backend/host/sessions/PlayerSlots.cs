using System.Collections.Concurrent;

namespace Cinderlot.Host.Sessions;

/// <summary>The locks on players' records: one holder at a time, from before a record is read until its last save has ended.</summary>
internal sealed class PlayerSlots
{
    // The client gives a login 15 seconds, and the calls that queue behind it 10.
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(6);

    private readonly ConcurrentDictionary<long, Slot> held = new();

    /// <summary>The slot if it is free; null otherwise.</summary>
    public IDisposable? TryTake(long playerId, HostConnection? holder = null)
    {
        var slot = new Slot(this, playerId, holder);
        return held.TryAdd(playerId, slot) ? slot : null;
    }

    public bool IsTaken(long playerId) => held.ContainsKey(playerId);

    /// <summary>Sends the present holder away and waits for his save.</summary>
    /// <exception cref="TimeoutException">He did not let go in time.</exception>
    public async Task<IDisposable> TakeAsync(long playerId, HostConnection? holder, Action<HostConnection> dismiss)
    {
        Task deadline = Task.Delay(Patience);
        while (true)
        {
            if (TryTake(playerId, holder) is { } slot) return slot;
            if (!held.TryGetValue(playerId, out Slot? taken)) continue;

            if (taken.Holder is { } rival) dismiss(rival);
            if (await Task.WhenAny(taken.Freed, deadline) == deadline)
                throw new TimeoutException($"The last session of player {playerId} has not ended yet");
        }
    }

    private sealed class Slot(PlayerSlots slots, long playerId, HostConnection? holder) : IDisposable
    {
        private readonly TaskCompletionSource freed = new(TaskCreationOptions.RunContinuationsAsynchronously);

        public HostConnection? Holder => holder;

        public Task Freed => freed.Task;

        public void Dispose()
        {
            slots.held.TryRemove(KeyValuePair.Create(playerId, this));
            freed.TrySetResult();
        }
    }
}
