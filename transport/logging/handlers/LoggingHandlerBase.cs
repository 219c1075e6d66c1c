using Tarnel.Logging.Formatters;

namespace Tarnel.Logging.Handlers;

/// <summary>A handler that writes the text which its formatter makes of each message.</summary>
public abstract class LoggingHandlerBase(ILoggingFormatter? formatter) : ILoggingHandler
{
    protected LoggingHandlerBase() : this(new LoggingFormatterDefault())
    {
    }

    public ILoggingFormatter? Formatter { get; set; } = formatter;

    public virtual void Write(LogSeverity severity, object message, LoggingMeta meta, ILogger logger)
    {
        ILoggingFormatter current = Formatter ?? throw new NullReferenceException($"Handler {GetType().Name} has no formatter");
        Write(current.Format(severity, message, meta, logger));
    }

    protected abstract void Write(string message);
}
