using System.Collections.Concurrent;
using System.Diagnostics;

namespace Cinderlot.Engine;

/// <summary>Brings work and awaited continuations from any thread to the start of the next frame.</summary>
public sealed class MainThreadContext : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Work, object? State)> posted = new();
    private readonly ManualResetEventSlim arrived = new();
    private readonly ManualResetEventSlim closed = new();
    private int threadId = Environment.CurrentManagedThreadId;

    public bool IsMainThread => Environment.CurrentManagedThreadId == threadId;

    public override void Post(SendOrPostCallback d, object? state)
    {
        posted.Enqueue((d, state));
        arrived.Set();
    }

    public override void Send(SendOrPostCallback d, object? state)
    {
        if (IsMainThread)
        {
            d(state);
            return;
        }

        // No task of its own, which would run in the sender's culture: what it begins would keep that for good.
        var done = new TaskCompletionSource();
        Post(_ => Complete(done, d, state), null);
        WaitHandle.WaitAny([((IAsyncResult)done.Task).AsyncWaitHandle, closed.WaitHandle]);
        if (done.Task.IsCompleted) done.Task.GetAwaiter().GetResult();
    }

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>For the main thread when no frame will come any more: works on until the task has ended, or this time has passed.</summary>
    public void WaitFor(Task task, TimeSpan longest)
    {
        for (long start = Stopwatch.GetTimestamp(); !task.IsCompleted && Stopwatch.GetElapsedTime(start) < longest; RunPosted())
            WaitForWork(TimeSpan.FromMilliseconds(10));
    }

    /// <summary>Makes the calling thread the main one.</summary>
    internal void Enter()
    {
        threadId = Environment.CurrentManagedThreadId;
        SetSynchronizationContext(this);
    }

    internal void RunPosted()
    {
        arrived.Reset();

        // What is posted meanwhile waits for the next frame, or a loop that yields would never let this one end.
        for (int left = posted.Count; left > 0 && posted.TryDequeue(out var next); left--)
            Log.Guard(next, static next => next.Work(next.State));
    }

    /// <summary>No frame will come any more, so nobody may wait for one.</summary>
    internal void Close() => closed.Set();

    internal void WaitForWork(TimeSpan longest) => arrived.Wait(longest);

    private static void Complete(TaskCompletionSource done, SendOrPostCallback work, object? state)
    {
        try
        {
            work(state);
            done.SetResult();
        }
        catch (Exception failure)
        {
            done.SetException(failure);
        }
    }
}
