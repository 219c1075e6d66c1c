namespace Zelkor.ZelkorLib.Backend.Sessions;

/// <summary>The callback of a session timer.</summary>
public delegate void DTimerInvokeDelegate();

/// <summary>A timer without its own thread. Its session polls it, and it fires at most once per poll.</summary>
public class SessionTimer
{
    private readonly string name;
    private readonly BackendSession session;
    private readonly DTimerInvokeDelegate callback;
    private readonly DateTimeOffset created;
    private DateTimeOffset lastCall;
    private int interval;
    private volatile bool firstCall = true;
    private volatile bool active = true;
    private volatile bool destroyed;

    public SessionTimer(
        string name, int id, BackendSession session, DTimerInvokeDelegate timerDelegate, int delay, int interval, TimerTypeEnum timerType)
    {
        if (interval < 0) throw new ArgumentOutOfRangeException(nameof(interval), "interval must be greater than 0");
        if (delay < 0) throw new ArgumentOutOfRangeException(nameof(delay), "delay must be greater than 0");

        callback = timerDelegate ?? throw new ArgumentNullException(nameof(timerDelegate));
        this.name = name;
        this.session = session;
        this.interval = interval;
        created = session.Clock.GetUtcNow();
        TimerId = id;
        Delay = delay;
        TimerType = timerType;
    }

    public enum TimerTypeEnum
    {
        OneTime = 0,
        Repeat = 1,
    }

    /// <summary>The time between the creation of the timer and the first call of its callback, in milliseconds.</summary>
    public int Delay { get; set; }

    /// <summary>
    /// The time between two calls of the callback, in milliseconds. If the session is polled too late, missed calls are skipped.
    /// </summary>
    public int Interval
    {
        get => interval;
        set
        {
            if (value < 0) throw new ArgumentOutOfRangeException(nameof(value), "value should be more than 0");
            CheckNotDestroyed();
            interval = value;
        }
    }

    public TimerTypeEnum TimerType { get; set; }

    public int TimerId { get; set; }

    public Exception? LastException { get; set; }

    public bool Active => active;

    public bool Destroyed => destroyed;

    public void Pause()
    {
        CheckNotDestroyed();
        active = false;
    }

    public void Resume()
    {
        CheckNotDestroyed();
        active = true;
    }

    public void Destroy()
    {
        CheckNotDestroyed();
        Remove();
    }

    /// <summary>
    /// Runs the callback on the calling thread. Exceptions of the callback are thrown to the caller. If <paramref name="resetNextTick"/> is
    /// true, the next regular call follows one full interval later.
    /// </summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public void InvokeImmediately(bool resetNextTick)
    {
        CheckNotDestroyed();
        firstCall = false;
        if (resetNextTick) lastCall = session.Clock.GetUtcNow();
        callback();
    }

    /// <summary>Queues the callback if the timer is due. Returns whether the timer was due.</summary>
    public bool TryInvoke(SynchronizationContext? synchronizationContext)
    {
        if (destroyed) return false;

        DateTimeOffset now = session.Clock.GetUtcNow();
        (DateTimeOffset since, int wait) = firstCall ? (created, Delay) : (lastCall, interval);
        if ((now - since).TotalMilliseconds < wait) return false;

        firstCall = false;
        lastCall = now;
        if (TimerType == TimerTypeEnum.OneTime) Remove();

        if (synchronizationContext is null) ThreadPool.QueueUserWorkItem(Run);
        else synchronizationContext.Post(Run, null);
        return true;
    }

    public override string ToString() => $"Timer[name={name}, session={session}, delay={Delay}, interval={interval}, type={TimerType}]";

    internal void DestroyAsFailed()
    {
        Remove();
        session.InternalLogger.Error($"Timer {this} got an unhandled exception and destroyed: {LastException}");
    }

    private void Run(object? state)
    {
        try
        {
            callback();
        }
        catch (Exception error)
        {
            LastException = error;

            // The session logs the exception of a timer at the next poll, but it no longer polls a timer that was removed. So the exception
            // of a removed timer is logged here.
            if (destroyed) DestroyAsFailed();
        }
    }

    private void Remove()
    {
        active = false;
        destroyed = true;
        session.DestroyTimer(this);
    }

    private void CheckNotDestroyed()
    {
        if (destroyed) throw new InvalidOperationException("Timer already destroyed");
    }
}
