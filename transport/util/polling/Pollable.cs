namespace Tarnel.Util.Polling;

/// <summary>Does some work repeatedly, either on a background thread or when its owner calls <see cref="PollEvents"/>.</summary>
public abstract class Pollable(int pollingThreadSleep = Pollable.DefaultSleep)
{
    public const int DefaultSleep = 5;

    // A thread stops when it is no longer stored here. Therefore, a quick stop and start cannot leave two threads running.
    private Thread? pollingThread;

    /// <summary>The time between two polls, in milliseconds.</summary>
    public int PollingThreadSleep { get; set; } = pollingThreadSleep;

    public bool IsStarted => Volatile.Read(ref pollingThread) is not null;

    public void StartPolling()
    {
        var thread = new Thread(Run) { IsBackground = true, Name = "Tarnel polling" };
        if (Interlocked.CompareExchange(ref pollingThread, thread, null) is not null)
            throw new InvalidOperationException("Polling thread already started");
        thread.Start();
    }

    /// <summary>Stops the thread after one last poll.</summary>
    public virtual void StopPolling(bool wait)
    {
        Thread thread = Interlocked.Exchange(ref pollingThread, null) ?? throw new InvalidOperationException("Polling isn't started");
        if (wait && thread != Thread.CurrentThread) thread.Join();
    }

    public void PollEvents()
    {
        if (IsStarted) throw new InvalidOperationException("If you start polling thread, no need to call PollEvents");
        PollEventsInternal();
    }

    /// <summary>Does the work of one poll. Must not throw.</summary>
    protected abstract void PollEventsInternal();

    private void Run()
    {
        while (true)
        {
            bool isLastPass = Volatile.Read(ref pollingThread) != Thread.CurrentThread;
            PollEventsInternal();
            if (isLastPass) return;
            Thread.Sleep(PollingThreadSleep);
        }
    }
}
