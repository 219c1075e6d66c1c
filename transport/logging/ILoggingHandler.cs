using System.Collections.ObjectModel;

namespace Tarnel.Logging;

/// <summary>A destination of log messages.</summary>
public interface ILoggingHandler
{
    void Write(LogSeverity severity, object message, LoggingMeta meta, ILogger logger);
}

/// <summary>The handlers in the order in which they are called. Add them before several threads write to the log.</summary>
public sealed class LoggingHandlers : Collection<ILoggingHandler>
{
    public void Add(params ILoggingHandler[] handlers)
    {
        foreach (ILoggingHandler handler in handlers)
            base.Add(handler);
    }
}
