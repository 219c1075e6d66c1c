using System.Runtime.CompilerServices;

namespace Tarnel.Logging;

/// <summary>Writes log messages under a name. A message can be any object. The formatter converts it to text.</summary>
public interface ILogger
{
    LogSeverity Severity { get; set; }
    string Name { get; set; }
    LoggingMeta Meta { get; }
    LoggingHandlers Handlers { get; }

    void Trace(object message);
    void Trace(object message, LoggingMeta meta);
    void Debug(object message);
    void Debug(object message, LoggingMeta meta);
    void Info(object message);
    void Info(object message, LoggingMeta meta);
    void Warn(object message);
    void Warn(object message, LoggingMeta meta);
    void Error(object message);
    void Error(object message, LoggingMeta meta);
    void Critical(object message);
    void Critical(object message, LoggingMeta meta);
    void Write(LogSeverity severity, object message);
    void Write(LogSeverity severity, object message, LoggingMeta meta);
    bool IsLevelEnabled(LogSeverity level);

    /// <summary>Whether at least one handler would receive a message of this level.</summary>
    bool HasListeners(LogSeverity level) => IsLevelEnabled(level);

    // The compiler selects these overloads for interpolated strings. Their text is then created only if a handler receives it.
    sealed void Trace([InterpolatedStringHandlerArgument("")] ref LogText<TraceLevel> text) => text.WriteTo(this);
    sealed void Debug([InterpolatedStringHandlerArgument("")] ref LogText<DebugLevel> text) => text.WriteTo(this);
    sealed void Info([InterpolatedStringHandlerArgument("")] ref LogText<InfoLevel> text) => text.WriteTo(this);
}
