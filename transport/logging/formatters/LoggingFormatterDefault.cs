using System.Globalization;
using System.Text;

namespace Tarnel.Logging.Formatters;

/// <summary>Formats a message as <c>[time] [logger] [severity] text</c>, always on one line and without labels.</summary>
public class LoggingFormatterDefault(TimeProvider? time = null) : ILoggingFormatter, IDisposable
{
    private readonly ThreadLocal<StringBuilder> builders = new(() => new StringBuilder());

    /// <summary>The letters of a message that are written; who asks for trouble may have chosen the rest.</summary>
    public int MaxMessageLength { get; set; } = 16 * 1024;

    public string DateTimeFormat { get; set; } = "yyyy-MM-dd HH:mm:ss.fff";
    public bool IncludeTimestampInMessage { get; set; } = true;
    public bool IncludeLoggerNameInMessage { get; set; } = true;
    public bool IncludeSeverityInMessage { get; set; } = true;

    protected DateTime UtcNow => (time ?? TimeProvider.System).GetUtcNow().UtcDateTime;

    public virtual string Format(LogSeverity severity, object message, LoggingMeta meta, ILogger logger)
    {
        ArgumentNullException.ThrowIfNull(message);
        ReadOnlySpan<char> text = message.ToString();

        StringBuilder line = EmptyBuilder();
        if (IncludeTimestampInMessage) line.Append($"[{UtcNow.ToString(DateTimeFormat, CultureInfo.InvariantCulture)}] ");
        if (IncludeLoggerNameInMessage) line.Append($"[{logger.Name}] ");
        if (IncludeSeverityInMessage) line.Append($"[{severity}] ");
        line.Append(text[..Math.Min(text.Length, MaxMessageLength)]);
        if (text.Length > MaxMessageLength) line.Append($"... ({text.Length} letters)");
        return line.Replace("\r", @"\r").Replace("\n", @"\n").Replace("\t", @"\t").ToString();
    }

    public void Dispose()
    {
        builders.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>This thread's builder, emptied.</summary>
    protected StringBuilder EmptyBuilder() => builders.Value!.Clear();
}
