using Tarnel.Logging;
using Tarnel.Logging.Formatters;
using EngineLogger = Cinderlot.Engine.Logger;

namespace Brassfold.Common;

/// <summary>
/// Writes the messages of the backend's client to the engine's log. Errors become warnings there, so crash reports do not contain them.
/// </summary>
public sealed class EngineLogHandler(EngineLogger engineLog) : ILoggingHandler
{
    public ILoggingFormatter Formatter { get; set; } = new LoggingFormatterDefault();

    public void Write(LogSeverity severity, object message, LoggingMeta meta, ILogger logger) =>
        engineLog.Write(severity < LogSeverity.WARNING ? LogType.Log : LogType.Warning, Formatter.Format(severity, message, meta, logger));
}
