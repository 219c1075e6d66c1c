namespace Tarnel.Util;

/// <summary>Runs sent callbacks immediately, and posted callbacks in their order on thread-pool threads.</summary>
public sealed class OrderedSynchronizationContext : SynchronizationContext
{
    // Hidden from the callbacks. Otherwise, tasks that a callback starts and waits for would be queued behind it.
    private readonly TaskFactory queue = new(
        CancellationToken.None, TaskCreationOptions.HideScheduler, TaskContinuationOptions.None,
        new ConcurrentExclusiveSchedulerPair().ExclusiveScheduler);

    public override void Post(SendOrPostCallback d, object? state) => queue.StartNew(() => d(state));
}
