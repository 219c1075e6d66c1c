using System.Collections.Concurrent;
using Tarnel.Logging;
using Zelkor.ZelkorLib.Logging;

namespace Zelkor.ZelkorLib.Backend.Sessions;

/// <summary>The session of one logged-in player on one connection. Remote calls run on this object.</summary>
public abstract partial class BackendSession
{
    private readonly BackendRpcSession rpcSession;
    private readonly ConcurrentDictionary<int, SessionTimer> timers = new();
    private int lastTimerId;
    private volatile bool initialized;

    protected BackendSession(SessionCreationContext context)
    {
        ArgumentNullException.ThrowIfNull(context);
        PlayerId = context.PlayerId;
        rpcSession = context.RpcSession;
        UserLogger = context.UserLogger;
        InternalLogger = context.Logger;
        Clock = context.Time;
    }

    public long PlayerId { get; set; }

    public bool Closed => rpcSession.IsClosed;

    internal ILogger InternalLogger { get; }

    internal TimeProvider Clock { get; }

    protected IUserLogger UserLogger { get; }

    public void FinishInitialization() => initialized = true;

    public void CheckSessionValid()
    {
        if (!initialized) throw new InvalidOperationException("Session isn't finishing initialization yet");
        rpcSession.CheckBroken();
    }

    /// <summary>Closes the connection, which also destroys this session.</summary>
    public void Close() => rpcSession.Close();

    public virtual SessionTimer SetupTimerRepeat(DTimerInvokeDelegate timerDelegate, int interval) =>
        SetupTimer(timerDelegate, delay: 0, interval, SessionTimer.TimerTypeEnum.Repeat);

    public virtual SessionTimer SetupTimerRepeat(DTimerInvokeDelegate timerDelegate, int delay, int interval) =>
        SetupTimer(timerDelegate, delay, interval, SessionTimer.TimerTypeEnum.Repeat);

    /// <summary>Creates a timer that calls the delegate once, after a delay in milliseconds.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public virtual SessionTimer SetupTimerOneTime(DTimerInvokeDelegate timerDelegate, int delay) =>
        SetupTimer(timerDelegate, delay, interval: 0, SessionTimer.TimerTypeEnum.OneTime);

    public SessionTimer SetupTimer(DTimerInvokeDelegate timerDelegate, int delay, int interval, SessionTimer.TimerTypeEnum timerType)
    {
        ArgumentNullException.ThrowIfNull(timerDelegate);
        int id = Interlocked.Increment(ref lastTimerId);
        return timers[id] = new SessionTimer(timerDelegate.Method.Name, id, this, timerDelegate, delay, interval, timerType);
    }

    public void DestroyTimer(SessionTimer timer) => timers.TryRemove(timer.TimerId, out _);

    /// <summary>Runs all due timers on the given context, or on thread-pool threads if it is null.</summary>
    public void InvokeTimers(SynchronizationContext? synchronizationContext)
    {
        if (Closed) return;

        foreach ((_, SessionTimer timer) in timers)
        {
            if (!timer.Active) continue;

            if (timer.LastException is null) timer.TryInvoke(synchronizationContext);
            else timer.DestroyAsFailed();
        }
    }

    public override string ToString() => $"{nameof(BackendSession)}[playerId={PlayerId}]";

    /// <summary>Ends the session when the player logs out or the connection closes. Before that, the session can save the player.</summary>
    public virtual Task DestroyAsync() => RunSavingHookAsync(OnCloseAsync, isClosing: true);

    internal Task CompleteCallAsync() => RunSavingHookAsync(OnCallCompletedAsync);

    internal void FollowAnswer()
    {
        try
        {
            OnCallAnswered();
        }
        catch (Exception error)
        {
            // After this error, the client may show outdated data. Closing the connection makes the player log in again.
            InternalLogger.Error($"Unhandled exception in {GetType().Name}.{nameof(OnCallAnswered)}: {error}");
            Close();
        }
    }

    internal Task SaveWhileIdleAsync() => RunSavingHookAsync(OnIdleAsync);

    /// <summary>
    /// Lets the session save the player after a successful remote method, before its response is sent and before the next call begins.
    /// </summary>
    protected virtual Task OnCallCompletedAsync() => Task.CompletedTask;

    /// <summary>
    /// Lets the session send pushes that the client can process only after the response to a call. Runs after the response was sent and
    /// before the next call begins.
    /// </summary>
    protected virtual void OnCallAnswered()
    {
    }

    /// <summary>Lets the session save the player between two calls. Runs every second, on the host only.</summary>
    protected virtual Task OnIdleAsync() => Task.CompletedTask;

    protected virtual Task OnCloseAsync() => Task.CompletedTask;

    // Runs a method that saves the player. An error is logged and not thrown, because the response must still be sent and the session must
    // still end. On the host, OnSaveFailed keeps the error until a later save succeeds.
    private async Task RunSavingHookAsync(Func<Task> hook, bool isClosing = false)
    {
        try
        {
            await hook().ConfigureAwait(false);
        }
        catch (Exception error)
        {
            string failure = isClosing
                ? $"Unhandled exception in {GetType().Name}.{nameof(OnCloseAsync)}"
                : $"Player {PlayerId} cannot be saved at the moment";
            InternalLogger.Error($"{failure}: {error}");
            rpcSession.OnSaveFailed(error);
        }
    }
}
