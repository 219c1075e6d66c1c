using Tarnel.Rpc.Payload;
using Tarnel.Util;

namespace Tarnel.Rpc;

/// <summary>Starts incoming requests on a scheduler: all at once, or each only after the one before it has wholly ended.</summary>
internal sealed class ExecutionQueue(
    TaskScheduler scheduler, bool isOrdered, int maxQueue, int maxQueueSize, Func<RemotingRequest, Task> execute)
{
    // There all that waits runs in one go: pushes are thus applied before the answer that came after them is seen.
    private readonly bool isOnMainThread = scheduler.MaximumConcurrencyLevel == 1;

    private readonly Queue<Entry> waiting = new();
    private int placesTaken;
    private long bytesTaken;
    private bool isRunning;

    /// <summary>False when the ordered queue is full, by count or by bytes; the running request takes a place too.</summary>
    public bool TryEnqueue(RemotingRequest request)
    {
        if (isOrdered)
        {
            lock (waiting)
            {
                if (placesTaken >= maxQueue || bytesTaken + request.ReceivedSize > maxQueueSize) return false;
                placesTaken++;
                bytesTaken += request.ReceivedSize;
            }
        }

        Add(new Entry(request, null));
        return true;
    }

    /// <summary>Puts work of our own side in line; it takes no place and must not throw.</summary>
    public void Enqueue(Action work) => Add(new Entry(null, work));

    /// <summary>Called once by each execution, as soon as its outcome is known.</summary>
    public void FreePlace(RemotingRequest request)
    {
        if (!isOrdered) return;

        lock (waiting)
        {
            placesTaken--;
            bytesTaken -= request.ReceivedSize;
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

    // The scheduler stays in sight of what runs, so that a call comes back to it after each pause.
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
