namespace Tarnel.Logging;

/// <summary>Passes messages of sufficient severity to the handlers of its manager and then to its own.</summary>
public class Logger : ILogger
{
    private readonly LogManager parent;

    internal Logger(string name, LogManager parent)
    {
        Name = name;
        this.parent = parent;
    }

    public LogSeverity Severity { get; set; } = LogSeverity.TRACE;
    public string Name { get; set; }
    public LoggingMeta Meta { get; } = [];
    public LoggingHandlers Handlers { get; } = [];

    public void Trace(object message) => Write(LogSeverity.TRACE, message);
    public void Trace(object message, LoggingMeta meta) => Write(LogSeverity.TRACE, message, meta);
    public void Debug(object message) => Write(LogSeverity.DEBUG, message);
    public void Debug(object message, LoggingMeta meta) => Write(LogSeverity.DEBUG, message, meta);
    public void Info(object message) => Write(LogSeverity.INFO, message);
    public void Info(object message, LoggingMeta meta) => Write(LogSeverity.INFO, message, meta);
    public void Warn(object message) => Write(LogSeverity.WARNING, message);
    public void Warn(object message, LoggingMeta meta) => Write(LogSeverity.WARNING, message, meta);
    public void Error(object message) => Write(LogSeverity.ERROR, message);
    public void Error(object message, LoggingMeta meta) => Write(LogSeverity.ERROR, message, meta);
    public void Critical(object message) => Write(LogSeverity.CRITICAL, message);
    public void Critical(object message, LoggingMeta meta) => Write(LogSeverity.CRITICAL, message, meta);

    public virtual bool IsLevelEnabled(LogSeverity level) => level >= Severity && parent.IsLevelEnabled(level);

    public bool HasListeners(LogSeverity level) => (parent.Handlers.Count > 0 || Handlers.Count > 0) && IsLevelEnabled(level);

    public void Write(LogSeverity severity, object message) => Write(severity, message, LoggingMeta.Empty);

    public void Write(LogSeverity severity, object message, LoggingMeta meta)
    {
        ArgumentNullException.ThrowIfNull(meta);
        if (!HasListeners(severity)) return;

        LoggingMeta merged = LoggingMeta.Merge(parent.Meta, Meta, meta);
        WriteTo(parent.Handlers, severity, message, merged);
        WriteTo(Handlers, severity, message, merged);
    }

    private void WriteTo(LoggingHandlers handlers, LogSeverity severity, object message, LoggingMeta meta)
    {
        // The loop does not use an enumerator, because a handler may change the list while it writes.
        for (int i = 0; i < handlers.Count; i++)
            handlers[i].Write(severity, message, meta, this);
    }
}
