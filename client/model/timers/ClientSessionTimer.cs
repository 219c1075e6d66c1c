namespace Brassfold.Common.Model;

/// <summary>Runs a callback once or at regular intervals, until the connection ends.</summary>
/// <remarks>
/// The public properties return local times, but intervals are measured in UTC. Otherwise the change to summer time would trigger requests
/// to the server an hour early.
/// </remarks>
public class ClientSessionTimer
{
    private readonly TimeProvider clock;
    private readonly string name;
    private readonly DateTimeOffset created;
    private Action? timerDelegate;
    private int interval;

    internal ClientSessionTimer(TimeProvider clock, Action timerDelegate, int delay, int interval, TimerTypeEnum timerType)
    {
        if (delay < 0) throw new ArgumentOutOfRangeException(nameof(delay), "value must not be negative");
        ArgumentNullException.ThrowIfNull(timerDelegate);

        this.clock = clock;
        this.timerDelegate = timerDelegate;
        this.interval = interval;
        name = timerDelegate.Method.Name;
        created = Now;
        Delay = delay;
        TimerType = timerType;
        Due = created.AddMilliseconds((long)interval - delay);
    }

    /// <summary>Raised on each tick of a repeating timer, with the time of the next tick.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public event Action<DateTime>? OnNextTickDateTimeChanged;

    public enum TimerTypeEnum
    {
        OneTime = 0,
        Repeat = 1,
    }

    /// <summary>The interval in milliseconds. A new value applies after the next tick.</summary>
    public int Interval
    {
        get => interval;
        set
        {
            if (value < 1) throw new ArgumentOutOfRangeException(nameof(value), "value should be more than 0");
            CheckNotDestroyed();
            interval = value;
        }
    }

    /// <summary>The part of the first interval, in milliseconds, that had already passed when the timer was created.</summary>
    public int Delay { get; }

    public TimerTypeEnum TimerType { get; }

    public bool Active { get; private set; } = true;

    public bool Destroyed => timerDelegate is null;

    public DateTime CreateDateTime => ToLocal(created);

    public DateTime NextTickDateTime => ToLocal(Due);

    protected DateTimeOffset Due { get; set; }

    protected DateTimeOffset Now => clock.GetUtcNow();

    public virtual void Destroy()
    {
        Active = false;
        timerDelegate = null;
    }

    public void Pause()
    {
        CheckNotDestroyed();
        Active = false;
    }

    public void Resume()
    {
        CheckNotDestroyed();
        Active = true;
    }

    public void InvokeImmidiately()
    {
        CheckNotDestroyed();
        Tick();
    }

    public override string ToString() => $"Timer[name={name}, delay={Delay}, interval={Interval}, type={TimerType}]";

    internal void TryInvoke()
    {
        if (!Active || Now < Due) return;

        try
        {
            Tick();
        }
        finally
        {
            // A one-time timer is destroyed even if its callback has failed. Otherwise the callback would fail again in every frame.
            if (TimerType == TimerTypeEnum.OneTime) Destroy();
        }
    }

    /// <summary>Runs the callback. A repeating timer ticks again one interval from now. Missed ticks are not repeated.</summary>
    protected virtual void Tick()
    {
        if (TimerType == TimerTypeEnum.Repeat)
        {
            Due = Now.AddMilliseconds(Interval);
            OnNextTickDateTimeChanged?.Invoke(NextTickDateTime);
        }

        timerDelegate?.Invoke();
    }

    private DateTime ToLocal(DateTimeOffset moment) => moment.ToOffset(clock.GetLocalNow().Offset).DateTime;

    private void CheckNotDestroyed()
    {
        if (Destroyed) throw new InvalidOperationException("Timer already destroyed");
    }
}
