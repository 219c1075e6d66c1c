using System.Collections.ObjectModel;

namespace Tarnel.Logging;

/// <summary>A place where log lines go.</summary>
public interface ILoggingHandler
{
    void Write(LogSeverity severity, object message, LoggingMeta meta, ILogger logger);
}

/// <summary>Handlers in the order in which they are called; fill it before several threads write.</summary>
public sealed class LoggingHandlers : Collection<ILoggingHandler>
{
    public void Add(params ILoggingHandler[] handlers)
    {
        foreach (ILoggingHandler handler in handlers)
            base.Add(handler);
    }
}
