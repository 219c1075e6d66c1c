namespace Tarnel.Logging;

/// <summary>The root of a family of loggers; its labels appear on every line that they write.</summary>
public class LogManager(LogSeverity severity = LogSeverity.TRACE, params ILoggingHandler[] handlers) : ILogManager
{
    public static LogManager Default { get; private set; } = new();

    /// <summary>Has no handlers and so writes nothing: the default of every configuration.</summary>
    public static LogManager Dummy { get; } = new();

    public LogSeverity Severity { get; set; } = severity;
    public LoggingMeta Meta { get; } = [];
    public LoggingHandlers Handlers { get; } = [.. handlers];

    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    public static void SetDefault(LogManager logManager)
    {
        ArgumentNullException.ThrowIfNull(logManager);
        Default = logManager;
    }

    public virtual bool IsLevelEnabled(LogSeverity level) => level >= Severity;

    public virtual ILogger GetLogger(string name) => new Logger(name, this);
}
