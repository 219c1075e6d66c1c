using Tarnel.Logging;

namespace Tarnel.Networking;

/// <summary>Whether the raiser of an event waits until it was handled.</summary>
public enum ContextSynchronizationMode
{
    Send = 0,
    Post = 1,
}

/// <summary>Delivers an event through a synchronisation context so that a failing subscriber cannot break the transport.</summary>
public static class ContextSynchronizationHelper
{
    public static void SynchronizeSafe(SynchronizationContext context, ContextSynchronizationMode mode,
        ILogger logger, string nameForLogs, SendOrPostCallback callback, object? state)
    {
        try
        {
            if (mode == ContextSynchronizationMode.Post) context.Post(Guarded(logger, nameForLogs, callback), state);
            else context.Send(callback, state);
        }
        catch (Exception error)
        {
            Report(logger, nameForLogs, error);
        }
    }

    // A posted callback fails after its raiser has gone, where it would take the context's thread down.
    private static SendOrPostCallback Guarded(ILogger logger, string nameForLogs, SendOrPostCallback callback) => state =>
    {
        try
        {
            callback(state);
        }
        catch (Exception error)
        {
            Report(logger, nameForLogs, error);
        }
    };

    private static void Report(ILogger logger, string nameForLogs, Exception error) =>
        logger.Error($"Unhandled exception on context synchronization in `{nameForLogs}`: {error}");
}
