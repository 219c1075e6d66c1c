using Tarnel.Rpc;
using Tarnel.Rpc.Payload;

namespace Tarnel.Tests;

public class ExecutionQueueTests
{
    [Theory]
    [InlineData(8, "greedy modest greedy greedy")]
    [InlineData(1, "greedy greedy greedy modest")] // a client's main thread handles all queued messages of one connection at once
    public void A_caller_with_many_queued_calls_does_not_delay_other_callers_on_shared_threads(int threads, string order)
    {
        var scheduler = new SteppedScheduler(threads);
        List<string> done = [];
        ExecutionQueue Open(string caller) => new(scheduler, isOrdered: true, maxQueue: 10, maxQueueSize: 0, _ =>
        {
            Thread.Sleep(5); // longer than one caller may use the thread
            done.Add(caller);
            return Task.CompletedTask;
        });

        ExecutionQueue greedy = Open("greedy");
        for (int i = 0; i < 3; i++) greedy.TryEnqueue(new RemotingRequest());
        Open("modest").TryEnqueue(new RemotingRequest());
        scheduler.RunAll();

        Assert.Equal(order, string.Join(' ', done));
    }

    /// <summary>Runs the queued tasks in order when the test calls <see cref="RunAll"/>.</summary>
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
