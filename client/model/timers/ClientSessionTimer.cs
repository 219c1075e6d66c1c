namespace Brassfold.Common.Model;

/// <summary>A callback that is due once or again and again, and lives no longer than the connection.</summary>
/// <remarks>It shows local times but measures by UTC: summer time must not make it report to the server an hour early.</remarks>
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

    /// <summary>Raised whenever a tick sets the next one.</summary>
    public event Action<DateTime>? OnNextTickDateTimeChanged;

    public enum TimerTypeEnum
    {
        OneTime = 0,
        Repeat = 1,
    }

    /// <summary>Milliseconds; a new value counts from the next tick on.</summary>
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

    /// <summary>The milliseconds of the first interval that had passed when the timer was made.</summary>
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
            // Also after a failure, or it would fail again in every frame.
            if (TimerType == TimerTypeEnum.OneTime) Destroy();
        }
    }

    /// <summary>Missed intervals are not caught up: the next one counts from now.</summary>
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
