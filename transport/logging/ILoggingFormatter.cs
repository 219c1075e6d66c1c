namespace Tarnel.Logging;

/// <summary>Turns a log message into one line of text.</summary>
public interface ILoggingFormatter
{
    string Format(LogSeverity severity, object message, LoggingMeta meta, ILogger logger);
}
