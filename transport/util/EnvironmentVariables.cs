/*
 * Looks up a variable with Find, converts it with Parse and turns a null from either into the
 * default value or, in the OrFail methods, into an ArgumentException.
 */
using System.Globalization;

namespace Tarnel.Util;

/// <summary>Reads typed settings from environment variables. An empty variable counts as not set.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public static class EnvironmentVariables
{
    public static string GetEnvironmentVariableStr(string name, string defaultValue) => Find(name) ?? defaultValue;

    /// <summary>
    /// Text that is not a valid int also gives the default: "abc" and the too large "3000000000"
    /// both do.
    /// </summary>
    public static int GetEnvironmentVariableInt(string name, int defaultValue) => Parse<int>(Find(name)) ?? defaultValue;

    public static long GetEnvironmentVariableLong(string name, long defaultValue) => Parse<long>(Find(name)) ?? defaultValue;

    public static bool GetEnvironmentVariableBool(string name, bool defaultValue) => Parse<bool>(Find(name)) ?? defaultValue;

    public static string GetEnvironmentVariableStrOrFail(string name) => Find(name) ?? throw Invalid(name, "not set");

    /// <summary>
    /// A missing variable already fails in the inner call, so the message here concerns only text
    /// that cannot be parsed.
    /// </summary>
    public static int GetEnvironmentVariableIntOrFail(string name) =>
        Parse<int>(GetEnvironmentVariableStrOrFail(name)) ?? throw Invalid(name, "not should be int");

    public static bool GetEnvironmentVariableBoolOrFail(string name) =>
        Parse<bool>(GetEnvironmentVariableStrOrFail(name)) ?? throw Invalid(name, "isn't bool");

    private static string? Find(string name) => Environment.GetEnvironmentVariable(name) is { Length: > 0 } value ? value : null;

    /// <summary>
    /// Null text fails to parse and gives null, so callers need no check of their own. For bool,
    /// "true" in any case is accepted, but "1" is not.
    /// </summary>
    private static T? Parse<T>(string? text) where T : struct, IParsable<T> =>
        T.TryParse(text, CultureInfo.InvariantCulture, out T value) ? value : null;

    private static ArgumentException Invalid(string name, string problem) => new($"Environment variable {name} {problem}");
}
