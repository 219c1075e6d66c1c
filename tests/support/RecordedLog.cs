using System.Collections.Concurrent;
using Tarnel.Logging;

namespace Cinderlot.Tests.Support;

/// <summary>Keeps what is written to the loggers of <see cref="Manager"/>.</summary>
public sealed class RecordedLog : ILoggingHandler
{
    private readonly ConcurrentQueue<(LogSeverity Severity, string Text)> lines = new();

    public RecordedLog() => Manager = new LogManager(LogSeverity.TRACE, this);

    public LogManager Manager { get; }

    public IReadOnlyCollection<(LogSeverity Severity, string Text)> Lines => lines;

    /// <summary>The texts of errors and worse.</summary>
    public IEnumerable<string> Errors => lines.Where(line => line.Severity >= LogSeverity.ERROR).Select(line => line.Text);

    void ILoggingHandler.Write(LogSeverity severity, object message, LoggingMeta meta, ILogger logger) =>
        lines.Enqueue((severity, $"{message}"));
}
