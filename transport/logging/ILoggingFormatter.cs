namespace Tarnel.Logging;

/// <summary>Formats a log message as one line of text.</summary>
public interface ILoggingFormatter
{
    string Format(LogSeverity severity, object message, LoggingMeta meta, ILogger logger);
}
