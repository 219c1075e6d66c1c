using Tarnel.Rpc.Payload;

namespace Tarnel.Rpc;

/// <summary>Starts incoming requests on a scheduler: all at once, or each only after the one before it has wholly ended.</summary>
internal sealed class ExecutionQueue(TaskScheduler scheduler, bool isOrdered, int maxQueue, Func<RemotingRequest, Task> execute)
{
    private readonly Queue<RemotingRequest> waiting = new();
    private int placesTaken;
    private bool isRunning;

    /// <summary>False when the ordered queue is full; the running request takes a place too.</summary>
    public bool TryEnqueue(RemotingRequest request)
    {
        if (!isOrdered)
        {
            Schedule(() => execute(request));
            return true;
        }

        lock (waiting)
        {
            if (placesTaken >= maxQueue) return false;

            placesTaken++;
            waiting.Enqueue(request);
            if (isRunning) return true;
            isRunning = true;
        }
        Schedule(RunWaiting);
        return true;
    }

    /// <summary>Called once by each execution, as soon as its outcome is known.</summary>
    public void FreePlace()
    {
        if (!isOrdered) return;
        lock (waiting) placesTaken--;
    }

    private void Schedule(Action work) => Task.Factory.StartNew(
        work, CancellationToken.None, TaskCreationOptions.HideScheduler | TaskCreationOptions.PreferFairness, scheduler);

    // All that waits runs in one go: on a main thread, pushes are thus applied before the answer that came after them is seen.
    private void RunWaiting()
    {
        while (TakeNext() is { } request)
        {
            Task execution = execute(request);
            if (execution.IsCompleted) continue;

            const TaskContinuationOptions options = TaskContinuationOptions.ExecuteSynchronously | TaskContinuationOptions.HideScheduler;
            execution.ContinueWith(_ => RunWaiting(), CancellationToken.None, options, scheduler);
            return;
        }
    }

    private RemotingRequest? TakeNext()
    {
        lock (waiting)
        {
            isRunning = waiting.TryDequeue(out RemotingRequest? request);
            return request;
        }
    }
}
