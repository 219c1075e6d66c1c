using System.Text.RegularExpressions;

namespace Brassfold.Common.Model.Logging;

public sealed record ExceptionLog(string Condition, string StackTrace);

/// <summary>Removes outer exceptions and unimportant stack frames from the text of a logged exception.</summary>
public static partial class ExceptionLogParser
{
    private const string Backtrace = "backtrace:";

    private static readonly string[] ConnectionFailures = ["TimeoutException", "WebException", "SocketException"];
    private static readonly string[] LocaleFailures = ["LocaleNotFoundException", "EmptyLocaleException", "LocaleFormatException"];

    /// <summary>
    /// Shortens the text of an error for crash reports. Returns null for an interrupted call, because the reason for the lost connection is
    /// logged separately.
    /// </summary>
    public static ExceptionLog? Rewrite(ExceptionLog log)
    {
        string condition = log.Condition;
        bool isInterrupt = condition.Contains(nameof(ExecutionInterruptException));
        if (isInterrupt && condition.Contains(ExecutionInterruptException.TAG)) return null;

        ExceptionLog rewritten =
            isInterrupt ? log with { Condition = Unwrap(condition.Replace("\n", ""), nameof(ExecutionInterruptException)) }
            : condition.Contains("RemoteExecutionException") ? UnwrapRemote(Unwrap(condition, "RemoteExecutionException"))
            : ConnectionFailures.FirstOrDefault(condition.Contains) is { } name ? UnwrapConnection(condition, name)
            : LocaleFailures.Any(condition.Contains) ? log with { StackTrace = KeepCallerFrames(log.StackTrace) }
            : condition.Contains("*** ") ? UnwrapNative(log)
            : condition.Contains("LibVersionException") ? UnwrapRemote(Unwrap(condition, "LibVersionException"))
            : log;

        // If nothing is left of the message, the original one is kept. Otherwise, different errors would look the same in the reports.
        return string.IsNullOrWhiteSpace(rewritten.Condition) ? rewritten with { Condition = condition } : rewritten;
    }

    /// <summary>Removes everything in a line up to and including the last occurrence of the exception's name.</summary>
    private static string Unwrap(string text, string exception) => Regex.Replace(text, $".*{exception}[: ]*", "");

    /// <summary>
    /// Separates the server's message from its stack trace. Keeps only the frames above the dispatch of the call, because the rest is
    /// always the same.
    /// </summary>
    private static ExceptionLog UnwrapRemote(string text)
    {
        text = RemoteStatus().Replace(text, "$1");
        int stackStart = FirstFrame().Match(text) is { Success: true } frame ? frame.Index : text.Length;
        return new(text[..stackStart].ReplaceLineEndings(""), RemoveFrom(text[stackStart..], DispatchFrame()));
    }

    /// <summary>
    /// Separates the message of a connection error from its stack trace. Only lines with the exception's name belong to the message.
    /// </summary>
    private static ExceptionLog UnwrapConnection(string condition, string name)
    {
        string[] lines = condition.Split('\n');
        string message = string.Join('\n', lines.Where(line => line.Contains(name)));
        string stack = string.Join('\n', lines.Where(line => !line.Contains(name))).Trim('\n');
        return stack == "" ? new(condition, "") : new(Regex.Replace(message, $@"[\w.]+\.{name}", name), stack);
    }

    private static ExceptionLog UnwrapNative(ExceptionLog log) => log.Condition.Split(Backtrace, 2) is [var condition, var stack]
        ? new(condition.Trim('\n'), stack.Trim('\n'))
        : log;

    private static string KeepCallerFrames(string stackTrace) => RemoveFrom(LocalizationFrames().Replace(stackTrace, ""), InjectionFrame());

    private static string RemoveFrom(string stackTrace, Regex frame) =>
        frame.Match(stackTrace) is { Success: true } cut ? stackTrace[..cut.Index].TrimEnd() : stackTrace;

    [GeneratedRegex(@"RemotingException\(([^\)]*)\)")]
    private static partial Regex RemoteStatus();

    [GeneratedRegex("^ +at ", RegexOptions.Multiline)]
    private static partial Regex FirstFrame();

    [GeneratedRegex(@"^ +at (System\.Reflection\.|InvokeStub_|lambda_method|Tarnel\.Rpc\.MethodContainer\.)", RegexOptions.Multiline)]
    private static partial Regex DispatchFrame();

    /// <summary>Matches the first frames of a stack trace, up to the last call that requested a localised text.</summary>
    [GeneratedRegex(@"\A.*\.Localization\.GetText_?\([^\n]*\n", RegexOptions.Singleline)]
    private static partial Regex LocalizationFrames();

    [GeneratedRegex(@"^ +at (System\.Reflection\.|InvokeStub_|Cinderlot\.Engine\.Container\.Inject)", RegexOptions.Multiline)]
    private static partial Regex InjectionFrame();
}
