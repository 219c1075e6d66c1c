using System.Diagnostics;
using System.Net;

namespace Cinderlot.Host.Sessions;

/// <summary>
/// Runs the calls of one connection on the thread pool, and also what they do after a pause: at once while the connection needs as little
/// of the cores as people who play do, and otherwise when it is their turn.
/// </summary>
internal sealed class CallScheduler(GreedyLine line, IPAddress address) : TaskScheduler
{
    // Ten ordinary calls a second take less.
    private static readonly TimeSpan Modest = TimeSpan.FromMilliseconds(50);

    // Whoever comes is in doubt for ten seconds, or it would pay to hang up and come back.
    private readonly RecentUse use = new(atFirst: 2 * Modest);

    protected override void QueueTask(Task task)
    {
        TimeSpan used = use.Total;
        if (used < Modest) ThreadPool.UnsafeQueueUserWorkItem(Run, task, preferLocal: false);
        else line.Add(Run, task, address, used);
    }

    // The thread that ends a pause may be another player's.
    protected override bool TryExecuteTaskInline(Task task, bool taskWasPreviouslyQueued) => false;

    protected override IEnumerable<Task> GetScheduledTasks() => throw new NotSupportedException();

    private void Run(Task task)
    {
        long began = Stopwatch.GetTimestamp();
        TryExecuteTask(task);
        use.Add(Stopwatch.GetElapsedTime(began));
    }
}
