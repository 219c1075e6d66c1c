/*
 * Queues callbacks from any thread and runs them one by one on the thread that called Run. Run
 * installs the context, starts the test and then works through the queue until the test's task has
 * ended. Afterwards it restores the previous context.
 */
using System.Collections.Concurrent;

namespace Tarnel.Tests;

/// <summary>Runs a test like a game with one main thread, which executes all callbacks that are sent or posted to it.</summary>
internal sealed class MainThread : SynchronizationContext
{
    private readonly BlockingCollection<(SendOrPostCallback Callback, object? State)> work = [];
    private readonly Thread thread = Thread.CurrentThread;

    public static void Run(Func<Task> test)
    {
        SynchronizationContext? before = Current;
        var main = new MainThread();
        // The context must be set before the test starts, so that its awaits resume through Post.
        SetSynchronizationContext(main);
        try
        {
            Task running = test();
            // Completing the queue is what ends the loop below; without it the loop would block
            // forever.
            running.ContinueWith(_ => main.work.CompleteAdding(), TaskScheduler.Default);
            foreach ((SendOrPostCallback callback, object? state) in main.work.GetConsumingEnumerable())
                callback(state);
            // Rethrows a failure of the test as its own exception, not wrapped in an
            // AggregateException.
            running.GetAwaiter().GetResult();
        }
        finally
        {
            SetSynchronizationContext(before);
        }
    }

    public override void Post(SendOrPostCallback callback, object? state) => work.Add((callback, state));

    public override void Send(SendOrPostCallback callback, object? state)
    {
        // Queueing here would deadlock, since the main thread would wait for work that only it can
        // run.
        if (Thread.CurrentThread == thread)
        {
            callback(state);
            return;
        }

        using var done = new ManualResetEventSlim();
        Post(_ =>
        {
            callback(state);
            done.Set();
        }, null);
        done.Wait();
    }
}
