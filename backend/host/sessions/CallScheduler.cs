using System.Net;
using Tarnel.Networking;

namespace Cinderlot.Host.Sessions;

/// <summary>
/// Schedules the work of one connection on the thread pool: reading messages, running calls and continuing them after a pause. If the
/// connection uses more CPU time than normal players, its calls are throttled.
/// </summary>
internal sealed class CallScheduler(ThrottleQueue throttled, IPAddress address) : ConnectionScheduler
{
    // If a connection has recently used more CPU time than this, its calls are throttled. Ten ordinary calls per second use less.
    private static readonly TimeSpan CallLimit = TimeSpan.FromMilliseconds(50);

    // The limit for the CPU time of reading messages. It is lower than the limit for calls, because reading a message takes less time than
    // running its call.
    private static readonly TimeSpan ReadLimit = TimeSpan.FromMilliseconds(10);

    private readonly TimeProvider time = throttled.Time;

    // New connections are throttled for at least ten seconds. Otherwise, clients could avoid the limit by reconnecting.
    private readonly RecentCpuTime callTime = new(throttled.Time, initial: 2 * CallLimit);

    // New connections start just below the limit for reading, so that a flood of messages is soon throttled.
    private readonly RecentCpuTime readTime = new(throttled.Time, initial: 0.8 * ReadLimit);

    /// <summary>
    /// Reads received data immediately, because a thread switch would cost more time than reading a short message. If the connection has
    /// used too much CPU time for reading, the data is queued.
    /// </summary>
    public override ValueTask ReadAsync(Action read)
    {
        if (readTime.Total >= ReadLimit)
            return new(Task.Factory.StartNew(late => Read((Action)late!), read, CancellationToken.None, TaskCreationOptions.None, this));

        Read(read);
        return default;
    }

    protected override void QueueTask(Task task)
    {
        TimeSpan used = callTime.Total;
        var work = new Work(this, task);
        if (used < CallLimit) throttled.Unthrottled.Add(address, work);
        else throttled.Add(work, address, used);
    }

    // Tasks are always queued and never run on the current thread. When a call continues after a pause, that thread may belong to another
    // player.
    protected override bool TryExecuteTaskInline(Task task, bool taskWasPreviouslyQueued) => false;

    protected override IEnumerable<Task> GetScheduledTasks() => throw new NotSupportedException();

    private void Read(Action read)
    {
        long began = time.GetTimestamp();
        read();
        readTime.Add(time.GetElapsedTime(began));
    }

    private sealed class Work(CallScheduler scheduler, Task task) : IThreadPoolWorkItem
    {
        public void Execute()
        {
            long began = scheduler.time.GetTimestamp();
            scheduler.TryExecuteTask(task);
            scheduler.callTime.Add(scheduler.time.GetElapsedTime(began));
        }
    }
}
