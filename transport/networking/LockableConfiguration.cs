/*
 * Holds the log manager and the way in which events are raised, and rejects changes once a derived
 * class has set `IsLocked`. Setters pass their value through `Unlocked` or `Required`, which throw
 * before the field is assigned. `SynchronizeSafe` works in either state and uses the context and
 * mode that are set at the time of the call.
 */
using Tarnel.Logging;
using Tarnel.Util;

namespace Tarnel.Networking;

/// <summary>The settings of one client or server. They become read-only when the client or server is created.</summary>
public abstract class LockableConfiguration
{
    public ILogManager LogManager { get; set => field = Required(value); } = Logging.LogManager.Dummy;
    public ContextSynchronizationMode ContextSynchronizationMode { get; set => field = Unlocked(value); }

    protected bool IsLocked { get; set; }
    protected SynchronizationContext SynchronizationContext { get; private set; } = new DummySynchronizationContext();

    /// <summary>Makes the client or server raise its events on the synchronization context of the calling thread.</summary>
    public virtual void CaptureSynchronizationContext()
    {
        CheckLocked();
        // The current context is null on threads that have none, such as the main thread of a
        // plain console program.
        SetSynchronizationContext(SynchronizationContext.Current ?? throw new NullReferenceException("Synchronization context is null"));
    }

    public virtual void SetSynchronizationContext(SynchronizationContext context)
    {
        CheckLocked();
        ArgumentNullException.ThrowIfNull(context);
        SynchronizationContext = context;
    }

    public void SynchronizeSafe(ILogger logger, string nameForLogs, SendOrPostCallback callback, object? state) =>
        ContextSynchronizationHelper.SynchronizeSafe(
            SynchronizationContext, ContextSynchronizationMode, logger, nameForLogs, callback, state);

    /// <summary>
    /// The callback travels as the state, so the static lambda captures nothing and needs no new
    /// closure for each call.
    /// </summary>
    public void SynchronizeSafe(ILogger logger, string nameForLogs, Action callback) =>
        SynchronizeSafe(logger, nameForLogs, static action => ((Action)action!)(), callback);

    protected void CheckLocked()
    {
        if (IsLocked) throw new InvalidOperationException("Configuration is locked in read only mode");
    }

    protected T Unlocked<T>(T value)
    {
        CheckLocked();
        return value;
    }

    /// <summary>
    /// The lock is checked before the value, so a locked configuration throws
    /// `InvalidOperationException` even for null.
    /// </summary>
    protected T Required<T>(T? value) where T : class => Unlocked(value) ?? throw new ArgumentNullException(nameof(value));
}
