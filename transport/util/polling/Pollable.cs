namespace Tarnel.Util.Polling;

/// <summary>Something that does one pass of work at a time, on a background thread or when its owner asks.</summary>
public abstract class Pollable(int pollingThreadSleep = Pollable.DefaultSleep)
{
    public const int DefaultSleep = 5;

    // The running thread is whichever stands here, so a quick stop and start cannot leave two of them running.
    private Thread? pollingThread;

    /// <summary>Milliseconds between two passes.</summary>
    public int PollingThreadSleep { get; set; } = pollingThreadSleep;

    public bool IsStarted => Volatile.Read(ref pollingThread) is not null;

    public void StartPolling()
    {
        var thread = new Thread(Run) { IsBackground = true, Name = "Tarnel polling" };
        if (Interlocked.CompareExchange(ref pollingThread, thread, null) is not null)
            throw new InvalidOperationException("Polling thread already started");
        thread.Start();
    }

    /// <summary>The thread ends after one last pass.</summary>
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

    /// <summary>Must catch its own errors.</summary>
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
