using System.Collections.Concurrent;
using Tarnel.Logging;

namespace Cinderlot.Tests.Support;

/// <summary>Records the log messages of all loggers from <see cref="Manager"/>.</summary>
public sealed class RecordedLog : ILoggingHandler
{
    private readonly ConcurrentQueue<(LogSeverity Severity, string Text)> lines = new();

    public RecordedLog() => Manager = new LogManager(LogSeverity.TRACE, this);

    public LogManager Manager { get; }

    public IReadOnlyCollection<(LogSeverity Severity, string Text)> Lines => lines;

    /// <summary>The messages with the severity ERROR or higher.</summary>
    public IEnumerable<string> Errors => lines.Where(line => line.Severity >= LogSeverity.ERROR).Select(line => line.Text);

    void ILoggingHandler.Write(LogSeverity severity, object message, LoggingMeta meta, ILogger logger) =>
        lines.Enqueue((severity, $"{message}"));
}
