namespace Tarnel.Util;

/// <summary>Runs sent callbacks immediately, and posted callbacks in their order on thread-pool threads.</summary>
public sealed class OrderedSynchronizationContext : SynchronizationContext
{
    // The scheduler is hidden from the callbacks. Otherwise, a task that a callback starts and waits for would be queued behind the
    // callback.
    private readonly TaskFactory queue = new(
        CancellationToken.None, TaskCreationOptions.HideScheduler, TaskContinuationOptions.None,
        new ConcurrentExclusiveSchedulerPair().ExclusiveScheduler);

    public override void Post(SendOrPostCallback d, object? state) => queue.StartNew(() => d(state));
}
