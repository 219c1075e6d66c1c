using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Tarnel.Logging.Formatters;

/// <summary>Formats a message as <c>[time] [logger] [severity] text</c> on one line, without labels.</summary>
public partial class LoggingFormatterDefault(TimeProvider? time = null) : ILoggingFormatter, IDisposable
{
    private readonly ThreadLocal<StringBuilder> builders = new(() => new StringBuilder());

    /// <summary>
    /// The maximum length of a message in characters. Longer messages are cut, so that a client cannot fill the disk by causing long
    /// errors.
    /// </summary>
    public int MaxMessageLength { get; set; } = 16 * 1024;

    public string DateTimeFormat { get; set; } = "yyyy-MM-dd HH:mm:ss.fff";
    public bool IncludeTimestampInMessage { get; set; } = true;
    public bool IncludeLoggerNameInMessage { get; set; } = true;
    public bool IncludeSeverityInMessage { get; set; } = true;

    protected DateTime UtcNow => (time ?? TimeProvider.System).GetUtcNow().UtcDateTime;

    public virtual string Format(LogSeverity severity, object message, LoggingMeta meta, ILogger logger) =>
        UnsafeCharacters.Replace(Compose(severity, message, logger), match => $@"\u{(int)match.Value[0]:x4}");

    public void Dispose()
    {
        builders.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Returns this thread's string builder after clearing it.</summary>
    protected StringBuilder EmptyBuilder() => builders.Value!.Clear();

    /// <summary>Returns the complete log line. Line breaks and tabs are escaped, but other control characters are not.</summary>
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

    // Finds characters that could harm a reader of the log. Control characters can move the cursor, overwrite other lines or type into the
    // shell. Format characters can reverse the reading direction, and the two separators break the line.
    [GeneratedRegex(@"[\p{Cc}\p{Cf}\p{Zl}\p{Zp}]")]
    private static partial Regex UnsafeCharacters { get; }
}
