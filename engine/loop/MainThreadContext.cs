using System.Collections.Concurrent;
using System.Diagnostics;

namespace Cinderlot.Engine;

/// <summary>Runs work from other threads and the continuations of await on the main thread, at the start of the next frame.</summary>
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

        // The work is not started as a task. A task would run with the sender's culture, and everything started by it would keep that
        // culture.
        var done = new TaskCompletionSource();
        Post(_ => Complete(done, d, state), null);
        WaitHandle.WaitAny([((IAsyncResult)done.Task).AsyncWaitHandle, closed.WaitHandle]);
        if (done.Task.IsCompleted) done.Task.GetAwaiter().GetResult();
    }

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>
    /// Runs posted work on the main thread until the task has completed or the time is over. For use after the last frame.
    /// </summary>
    public void WaitFor(Task task, TimeSpan longest)
    {
        for (long start = Stopwatch.GetTimestamp(); !task.IsCompleted && Stopwatch.GetElapsedTime(start) < longest; RunPosted())
            WaitForWork(TimeSpan.FromMilliseconds(10));
    }

    /// <summary>Makes the calling thread the main thread.</summary>
    internal void Enter()
    {
        threadId = Environment.CurrentManagedThreadId;
        SetSynchronizationContext(this);
    }

    internal void RunPosted()
    {
        arrived.Reset();

        // Work that is posted while this runs waits for the next frame. Otherwise, a loop with "await Task.Yield()" would never let this
        // frame end.
        for (int left = posted.Count; left > 0 && posted.TryDequeue(out var next); left--)
            Log.RunSafely(next, static next => next.Work(next.State));
    }

    /// <summary>Ends all waiting for the main thread, because there will be no more frames.</summary>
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
