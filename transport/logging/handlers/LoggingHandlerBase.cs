/*
 * Turns each log call into a string with the current formatter and passes it to the abstract
 * `Write(string)`, where a derived class outputs it.
 */
using Tarnel.Logging.Formatters;

namespace Tarnel.Logging.Handlers;

/// <summary>The base class for handlers that write formatted text.</summary>
public abstract class LoggingHandlerBase(ILoggingFormatter? formatter) : ILoggingHandler
{
    protected LoggingHandlerBase() : this(new LoggingFormatterDefault())
    {
    }

    public ILoggingFormatter? Formatter { get; set; } = formatter;

    public virtual void Write(LogSeverity severity, object message, LoggingMeta meta, ILogger logger)
    {
        // The property is read only once, so another thread that sets it to null cannot interfere
        // between the check and the use.
        ILoggingFormatter current = Formatter ?? throw new NullReferenceException($"Handler {GetType().Name} has no formatter");
        Write(current.Format(severity, message, meta, logger));
    }

    protected abstract void Write(string message);
}
