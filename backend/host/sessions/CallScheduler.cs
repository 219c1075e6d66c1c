using System.Diagnostics;
using System.Net;
using Tarnel.Networking;

namespace Cinderlot.Host.Sessions;

/// <summary>
/// Reads one connection and runs its calls on the thread pool, and also what they do after a pause: soon while the connection needs as
/// little of the cores as people who play do, and otherwise when the throttled have their turn.
/// </summary>
internal sealed class CallScheduler(ThrottleQueue line, IPAddress address) : ConnectionScheduler
{
    // Ten ordinary calls a second take less.
    private static readonly TimeSpan Modest = TimeSpan.FromMilliseconds(50);

    // To read them takes a fifth of that.
    private static readonly TimeSpan Short = TimeSpan.FromMilliseconds(10);

    // Whoever comes is in doubt for ten seconds, or it would pay to hang up and come back.
    private readonly RecentUse use = new(atFirst: 2 * Modest);

    // The same for a flood of messages. Those who play have read a little at once from the beginning.
    private readonly RecentUse reading = new(atFirst: 0.8 * Short);

    /// <remarks>A short message is read on the spot, since a change of threads costs more.</remarks>
    public override ValueTask ReadAsync(Action read)
    {
        if (reading.Total >= Short)
            return new(Task.Factory.StartNew(late => Read((Action)late!), read, CancellationToken.None, TaskCreationOptions.None, this));

        Read(read);
        return default;
    }

    protected override void QueueTask(Task task)
    {
        TimeSpan used = use.Total;
        var work = new Work(this, task);
        if (used < Modest) line.Turns.Add(address, work);
        else line.Add(work, address, used);
    }

    // The thread that ends a pause may be another player's.
    protected override bool TryExecuteTaskInline(Task task, bool taskWasPreviouslyQueued) => false;

    protected override IEnumerable<Task> GetScheduledTasks() => throw new NotSupportedException();

    private void Read(Action read)
    {
        long began = Stopwatch.GetTimestamp();
        read();
        reading.Add(Stopwatch.GetElapsedTime(began));
    }

    private sealed class Work(CallScheduler scheduler, Task task) : IThreadPoolWorkItem
    {
        public void Execute()
        {
            long began = Stopwatch.GetTimestamp();
            scheduler.TryExecuteTask(task);
            scheduler.use.Add(Stopwatch.GetElapsedTime(began));
        }
    }
}
