using Tarnel.Logging;

namespace Tarnel.Networking;

/// <summary>Whether the code that raises an event waits for its handlers.</summary>
public enum ContextSynchronizationMode
{
    Send = 0,
    Post = 1,
}

/// <summary>
/// Raises events on a synchronization context. Exceptions of their handlers are logged, so that they cannot break the transport.
/// </summary>
public static class ContextSynchronizationHelper
{
    public static void SynchronizeSafe(SynchronizationContext context, ContextSynchronizationMode mode,
        ILogger logger, string nameForLogs, SendOrPostCallback callback, object? state)
    {
        try
        {
            if (mode == ContextSynchronizationMode.Post) context.Post(WithErrorLogging(logger, nameForLogs, callback), state);
            else context.Send(callback, state);
        }
        catch (Exception error)
        {
            Report(logger, nameForLogs, error);
        }
    }

    // A posted callback usually runs later, so its exceptions are caught here. Depending on the context, they would otherwise be lost or
    // end the program.
    private static SendOrPostCallback WithErrorLogging(ILogger logger, string nameForLogs, SendOrPostCallback callback) => state =>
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
