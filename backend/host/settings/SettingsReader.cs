using System.Text.Json;
using Microsoft.Extensions.Configuration;

namespace Cinderlot.Host;

/// <summary>
/// Reads the settings from arguments, environment variables and the JSON file that "--settings" names. Arguments override environment
/// variables, and both override the file.
/// </summary>
/// <remarks>The argument "--rpc-address" is called CINDERLOT_HOST_RPC_ADDRESS in the environment and "RpcAddress" in the file.</remarks>
public static class SettingsReader
{
    private const string EnvironmentPrefix = "CINDERLOT_HOST_";
    private const string FileKey = "settings";

    /// <param name="arguments">The arguments of the program.</param>
    /// <param name="environment">The environment variables.</param>
    /// <param name="start">The index of the first setting, after the words of a command such as <c>block 12</c>.</param>
    public static HostSettings Read(
        IReadOnlyList<string> arguments, IEnumerable<KeyValuePair<string, string?>> environment, int start = 0)
    {
        var given = new Dictionary<string, string?>(StringComparer.OrdinalIgnoreCase);
        foreach ((string name, string? value) in environment)
            if (name.StartsWith(EnvironmentPrefix, StringComparison.Ordinal)) given[Key(name[EnvironmentPrefix.Length..])] = value;

        for (int i = start; i < arguments.Count; i++)
        {
            if (!IsName(arguments[i])) throw new HostStartException($"Argument {i + 1} must be the name of a setting, such as --data");

            if (arguments[i].Split('=', 2) is [var name, var value])
            {
                given[Key(name)] = value;
                continue;
            }

            string key = Key(arguments[i]);
            bool valueFollows = i + 1 < arguments.Count && !IsName(arguments[i + 1]);
            if (valueFollows) i++;
            else if (NeedsValue(key)) throw new HostStartException($"{arguments[i]} needs a value");
            given[key] = valueFollows ? arguments[i] : bool.TrueString;
        }

        var sources = new ConfigurationBuilder();
        if (given.Remove(FileKey, out string? file))
        {
            if (file == "") throw new HostStartException("--settings needs a value");

            // AddJsonFile would report a file as missing if its name begins with a dot or if permissions for its folder are missing.
            sources.AddJsonStream(new MemoryStream(File.ReadAllBytes(file!)));
        }

        try
        {
            return Bind(sources.AddInMemoryCollection(given).Build());
        }
        catch (Exception error) when (error is JsonException or FormatException)
        {
            string position = error is JsonException { LineNumber: { } line } ? $"{file}:{line + 1}" : $"{file}"; // the number starts at 0
            throw new HostStartException($"{position}: {error.Message.Split(" LineNumber")[0]}", error);
        }
    }

    private static HostSettings Bind(IConfiguration given)
    {
        IEnumerable<string> known = typeof(HostSettings).GetProperties().Select(setting => setting.Name);
        string[] unknown = [.. given.GetChildren().Select(entry => entry.Key).Except(known, StringComparer.OrdinalIgnoreCase)];
        if (unknown.Length > 0) throw new HostStartException($"There is no setting \"{string.Join("\" or \"", unknown)}\"");

        // The .NET configuration library would ignore a list and accept null as a project token. So both are rejected here.
        if (given.GetChildren().FirstOrDefault(entry => entry.Value is null) is { Key: var name })
            throw new HostStartException($"\"{name}\" needs one value, not a list or null");

        try
        {
            return given.Get<HostSettings>() ?? new HostSettings();
        }
        catch (InvalidOperationException error)
        {
            throw new HostStartException(error.Message, error);
        }
    }

    private static bool NeedsValue(string key) =>
        key.Equals(FileKey, StringComparison.OrdinalIgnoreCase)
        || typeof(HostSettings).GetProperties().Any(setting =>
            setting.Name.Equals(key, StringComparison.OrdinalIgnoreCase)
            && setting.PropertyType != typeof(bool) && setting.PropertyType != typeof(bool?));

    private static bool IsName(string argument) => argument.StartsWith("--", StringComparison.Ordinal);

    private static string Key(string name) => name.Replace("-", "").Replace("_", "");
}
