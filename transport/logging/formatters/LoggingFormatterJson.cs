/*
 * Builds one JSON object per message from the severity, the line composed by the base class, the
 * time, the logger name and any labels. `Format` sets the order of the fields, `AppendText` quotes
 * and escapes text, and `AppendValue` chooses the JSON type of a value. They all append to the
 * builder of the current thread, so several threads can format at the same time.
 */
using System.Globalization;
using System.Text;

namespace Tarnel.Logging.Formatters;

/// <summary>Formats a message and its labels as one JSON object on one line.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public class LoggingFormatterJson(TimeProvider? time = null) : LoggingFormatterDefault(time)
{
    /// <summary>
    /// Six digits of the fraction come from the time and three zeros are literal, as in
    /// `12:00:00.123456000Z`. The `Z` is literal too, so `AppendValue` must convert the time to UTC
    /// first.
    /// </summary>
    private const string TimestampFormat = "yyyy-MM-dd'T'HH:mm:ss.ffffff'000Z'";

    public override string Format(LogSeverity severity, object message, LoggingMeta meta, ILogger logger)
    {
        string line = Compose(severity, message, logger);

        // `Compose` uses the same builder, so its result must be a finished string before this
        // call clears it.
        StringBuilder json = EmptyBuilder();
        AppendText(json.Append("{\"severity\":"), severity.ToString());
        AppendText(json.Append(",\"message\":"), line);
        AppendValue(json.Append(",\"timestamp\":"), UtcNow);
        AppendText(json.Append(",\"loggerName\":"), logger.Name);
        if (meta.Count > 0) AppendLabels(json.Append(",\"labels\":"), meta);
        return json.Append('}').ToString();
    }

    private static void AppendLabels(StringBuilder json, LoggingMeta meta)
    {
        string separator = "";
        json.Append('{');
        foreach ((string key, object value) in meta)
        {
            AppendText(json.Append(separator), key);
            AppendValue(json.Append(':'), value);
            separator = ",";
        }
        json.Append('}');
    }

    private static void AppendValue(StringBuilder json, object? value)
    {
        switch (value)
        {
            case null:
                json.Append("null");
                break;
            case bool flag:
                json.Append(flag ? "true" : "false");
                break;
            case sbyte or byte or short or ushort or int or uint or long or ulong:
            case float single when float.IsFinite(single): // JSON has no infinite numbers, so they are written as text
            case double number when double.IsFinite(number):
                json.Append(CultureInfo.InvariantCulture, $"{value}");
                break;
            case DateTime moment:
                AppendText(json, moment.ToUniversalTime().ToString(TimestampFormat, CultureInfo.InvariantCulture));
                break;
            // Everything else becomes quoted text, including NaN, `decimal` and enum values. A
            // `RefLogLabel` is calculated here by its `ToString`.
            default:
                AppendText(json, value.ToString());
                break;
        }
    }

    private static void AppendText(StringBuilder json, ReadOnlySpan<char> text)
    {
        json.Append('"');
        foreach (char letter in text)
        {
            if (Escape(letter) is { } escaped) json.Append(escaped);
            else json.Append(letter);
        }
        json.Append('"');
    }

    private static string? Escape(char letter) => letter switch
    {
        '\b' => @"\b",
        '\t' => @"\t",
        '\n' => @"\n",
        '\f' => @"\f",
        '\r' => @"\r",
        '"' or '\\' => $@"\{letter}",
        < ' ' or '\'' or '<' or '>' => $@"\u{(int)letter:x4}",
        _ => null,
    };
}
