/*
 * Posts one callback to the context for each queued task, and each callback takes the oldest task
 * from the queue.
 */
using System.Collections.Concurrent;

namespace Tarnel.Rpc;

/// <summary>Runs tasks on a synchronization context, in the order in which they were queued.</summary>
public sealed class SynchronizationContextTaskScheduler(SynchronizationContext context) : TaskScheduler
{
    private readonly SynchronizationContext context = context ?? throw new ArgumentNullException(nameof(context));
    private readonly ConcurrentQueue<Task> tasks = new();

    public SynchronizationContextTaskScheduler() : this(SynchronizationContext.Current!)
    {
    }

    public override int MaximumConcurrencyLevel => 1;

    protected override void QueueTask(Task task)
    {
        tasks.Enqueue(task);
        context.Post(RunNext, null);
    }

    /// <summary>
    /// Inline execution is allowed only while this very context is current. A task run inline stays
    /// in the queue, and when RunNext reaches it later, TryExecuteTask returns false without
    /// running it again.
    /// </summary>
    protected override bool TryExecuteTaskInline(Task task, bool taskWasPreviouslyQueued) =>
        SynchronizationContext.Current == context && TryExecuteTask(task);

    protected override IEnumerable<Task> GetScheduledTasks() => tasks.ToArray();

    private void RunNext(object? state)
    {
        if (tasks.TryDequeue(out Task? task)) TryExecuteTask(task);
    }
}
