using System.Globalization;
using System.Runtime.CompilerServices;

namespace Tarnel.Logging;

/// <summary>An interpolated log message. Its values are formatted only if the message is written.</summary>
[InterpolatedStringHandler]
public ref struct LogText<TLevel> where TLevel : struct, ILogLevel
{
    private readonly bool hasListeners;
    private DefaultInterpolatedStringHandler text;

    public LogText(int literalLength, int formattedCount, ILogger logger, out bool shouldAppend)
    {
        hasListeners = shouldAppend = logger.HasListeners(TLevel.Severity);
        if (hasListeners) text = new DefaultInterpolatedStringHandler(literalLength, formattedCount, CultureInfo.InvariantCulture);
    }

    public void AppendLiteral(string literal) => text.AppendLiteral(literal);

    public void AppendFormatted<T>(T value, int alignment = 0, string? format = null) => text.AppendFormatted(value, alignment, format);

    internal void WriteTo(ILogger logger)
    {
        if (hasListeners) logger.Write(TLevel.Severity, text.ToStringAndClear());
    }
}

/// <summary>A severity as a type argument of <see cref="LogText{TLevel}"/>.</summary>
public interface ILogLevel
{
    static abstract LogSeverity Severity { get; }
}

public readonly struct TraceLevel : ILogLevel
{
    public static LogSeverity Severity => LogSeverity.TRACE;
}

public readonly struct DebugLevel : ILogLevel
{
    public static LogSeverity Severity => LogSeverity.DEBUG;
}

public readonly struct InfoLevel : ILogLevel
{
    public static LogSeverity Severity => LogSeverity.INFO;
}
