namespace Tarnel.Logging;

/// <summary>Creates loggers with shared handlers, severity and labels.</summary>
public class LogManager(LogSeverity severity = LogSeverity.TRACE, params ILoggingHandler[] handlers) : ILogManager
{
    public static LogManager Default { get; private set; } = new();

    /// <summary>A log manager without handlers, which writes nothing. It is the default of every configuration.</summary>
    public static LogManager Dummy { get; } = new();

    public LogSeverity Severity { get; set; } = severity;
    public LoggingMeta Meta { get; } = [];
    public LoggingHandlers Handlers { get; } = [.. handlers];

    /// <summary>Sets the log manager that <see cref="Default"/> returns.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public static void SetDefault(LogManager logManager)
    {
        ArgumentNullException.ThrowIfNull(logManager);
        Default = logManager;
    }

    public virtual bool IsLevelEnabled(LogSeverity level) => level >= Severity;

    public virtual ILogger GetLogger(string name) => new Logger(name, this);
}
