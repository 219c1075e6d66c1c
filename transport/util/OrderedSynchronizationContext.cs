namespace Tarnel.Util;

/// <summary>Runs a sent callback at once, and posted ones on worker threads, one after another in their order.</summary>
public sealed class OrderedSynchronizationContext : SynchronizationContext
{
    // Hidden from the callbacks, or whatever they start and wait for would stand in the queue behind them.
    private readonly TaskFactory queue = new(
        CancellationToken.None, TaskCreationOptions.HideScheduler, TaskContinuationOptions.None,
        new ConcurrentExclusiveSchedulerPair().ExclusiveScheduler);

    public override void Post(SendOrPostCallback d, object? state) => queue.StartNew(() => d(state));
}
