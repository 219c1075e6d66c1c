using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Tarnel.Logging.Formatters;

/// <summary>Formats a message as <c>[time] [logger] [severity] text</c>, always on one line and without labels.</summary>
public partial class LoggingFormatterDefault(TimeProvider? time = null) : ILoggingFormatter, IDisposable
{
    private readonly ThreadLocal<StringBuilder> builders = new(() => new StringBuilder());

    /// <summary>The letters of a message that are written; who asks for trouble may have chosen the rest.</summary>
    public int MaxMessageLength { get; set; } = 16 * 1024;

    public string DateTimeFormat { get; set; } = "yyyy-MM-dd HH:mm:ss.fff";
    public bool IncludeTimestampInMessage { get; set; } = true;
    public bool IncludeLoggerNameInMessage { get; set; } = true;
    public bool IncludeSeverityInMessage { get; set; } = true;

    protected DateTime UtcNow => (time ?? TimeProvider.System).GetUtcNow().UtcDateTime;

    public virtual string Format(LogSeverity severity, object message, LoggingMeta meta, ILogger logger) =>
        WhatTerminalsObey.Replace(Compose(severity, message, logger), match => $@"\u{(int)match.Value[0]:x4}");

    public void Dispose()
    {
        builders.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>This thread's builder, emptied.</summary>
    protected StringBuilder EmptyBuilder() => builders.Value!.Clear();

    /// <summary>The line as it is, but for breaks and tabs.</summary>
    private protected string Compose(LogSeverity severity, object message, ILogger logger)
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

    // Control characters move the cursor, paint over other lines or type into the shell; format characters turn the reading direction;
    // two separators break the line.
    [GeneratedRegex(@"[\p{Cc}\p{Cf}\p{Zl}\p{Zp}]")]
    private static partial Regex WhatTerminalsObey { get; }
}
