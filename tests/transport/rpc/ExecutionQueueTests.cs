using Tarnel.Rpc;
using Tarnel.Rpc.Payload;

namespace Tarnel.Tests;

public class ExecutionQueueTests
{
    [Theory]
    [InlineData(8, "greedy modest greedy greedy")]
    [InlineData(1, "greedy greedy greedy modest")] // a main thread, on which pushes are applied together with the answer behind them
    public void Where_callers_share_threads_a_long_line_gives_way(int threads, string order)
    {
        var scheduler = new SteppedScheduler(threads);
        List<string> done = [];
        ExecutionQueue Open(string caller) => new(scheduler, isOrdered: true, maxQueue: 10, maxQueueSize: 0, _ =>
        {
            Thread.Sleep(5); // longer than a turn
            done.Add(caller);
            return Task.CompletedTask;
        });

        ExecutionQueue greedy = Open("greedy");
        for (int i = 0; i < 3; i++) greedy.TryEnqueue(new RemotingRequest());
        Open("modest").TryEnqueue(new RemotingRequest());
        scheduler.RunAll();

        Assert.Equal(order, string.Join(' ', done));
    }

    /// <summary>Runs what was queued, in order, when the test says so.</summary>
    private sealed class SteppedScheduler(int threads) : TaskScheduler
    {
        private readonly Queue<Task> queue = new();

        public override int MaximumConcurrencyLevel => threads;

        public void RunAll()
        {
            while (queue.TryDequeue(out Task? next)) TryExecuteTask(next);
        }

        protected override void QueueTask(Task task) => queue.Enqueue(task);

        protected override bool TryExecuteTaskInline(Task task, bool taskWasPreviouslyQueued) => false;

        protected override IEnumerable<Task> GetScheduledTasks() => queue;
    }
}
