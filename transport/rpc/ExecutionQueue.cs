using Tarnel.Rpc.Payload;
using Tarnel.Util;

namespace Tarnel.Rpc;

/// <summary>Runs incoming requests on a scheduler, either all at once or one after another.</summary>
internal sealed class ExecutionQueue(
    TaskScheduler scheduler, bool isOrdered, int maxQueue, int maxQueueSize, Func<RemotingRequest, Task> execute)
{
    // On the main thread, all waiting requests run without a pause. Therefore, requests that arrived before a response are executed before
    // the caller continues with that response.
    private readonly bool isOnMainThread = scheduler.MaximumConcurrencyLevel == 1;

    private readonly Queue<Entry> waiting = new();
    private int queuedCalls;
    private long queuedBytes;
    private bool isRunning;

    /// <summary>
    /// Queues an incoming request. Returns false if an ordered queue would exceed its maximum number or total size of requests. The running
    /// request counts, too.
    /// </summary>
    public bool TryEnqueue(RemotingRequest request)
    {
        if (isOrdered)
        {
            lock (waiting)
            {
                if (queuedCalls >= maxQueue || queuedBytes + request.ReceivedSize > maxQueueSize) return false;
                queuedCalls++;
                queuedBytes += request.ReceivedSize;
            }
        }

        Add(new Entry(request, null));
        return true;
    }

    /// <summary>Queues work that is not a request from the other side and does not count towards the limits. It must not throw.</summary>
    public void Enqueue(Action work) => Add(new Entry(null, work));

    /// <summary>
    /// Stops counting a request towards the limits of the queue. Each execution calls this once, as soon as its result is known.
    /// </summary>
    public void OnCompleted(RemotingRequest request)
    {
        if (!isOrdered) return;

        lock (waiting)
        {
            queuedCalls--;
            queuedBytes -= request.ReceivedSize;
        }
    }

    private void Add(Entry entry)
    {
        lock (waiting)
        {
            waiting.Enqueue(entry);
            if (isOrdered && isRunning) return;
            isRunning = true;
        }
        StartTurn();
    }

    // Runs calls on the scheduler. TaskCreationOptions.HideScheduler is not set, so that a call also continues on this scheduler after each
    // await.
    private void StartTurn() => Task.Factory.StartNew(
        static queue => ((ExecutionQueue)queue!).RunTurn(), this, CancellationToken.None, TaskCreationOptions.PreferFairness, scheduler);

    private Task Run(Entry entry)
    {
        entry.Work?.Invoke();
        return entry.Request is null ? Task.CompletedTask : execute(entry.Request);
    }

    private void RunTurn()
    {
        var turn = new PoolTurn();
        while (TakeNext() is { } entry)
        {
            Task execution = Run(entry);
            if (!isOrdered) return;
            if (!execution.IsCompleted)
            {
                execution.ContinueWith(_ => RunTurn(), CancellationToken.None, TaskContinuationOptions.ExecuteSynchronously, scheduler);
                return;
            }

            if (isOnMainThread || !turn.IsOver) continue;
            StartTurn();
            return;
        }
    }

    private Entry? TakeNext()
    {
        lock (waiting)
        {
            isRunning = waiting.TryDequeue(out Entry entry);
            return isRunning ? entry : null;
        }
    }

    private readonly record struct Entry(RemotingRequest? Request, Action? Work);
}
