using System.Globalization;

namespace Cinderlot.QuestEditor;

/// <summary>Contains the parsed command-line arguments.</summary>
internal sealed record Options(string? Data, double Seconds, string? Picture)
{
    public const string Usage = """
        Cinderlot.QuestEditor [--data FOLDER] [--seconds N] [--picture FILE.png]
          --data     edits the project in this folder instead of the game's project
          --seconds  closes the window after N seconds
          --picture  saves a screenshot before the window closes
        """;

    /// <summary>Parses the arguments. Returns null if one is unknown or invalid.</summary>
    public static Options? Read(string[] arguments)
    {
        Dictionary<string, string> given = [];
        foreach (string[] pair in arguments.Chunk(2)) given[pair[0]] = pair[^1];

        string? Take(string name) => given.Remove(name, out string? value) ? value : null;

        bool isTime = double.TryParse(Take("--seconds") ?? "Infinity", CultureInfo.InvariantCulture, out double seconds);
        var options = new Options(Take("--data"), seconds, Take("--picture"));
        return isTime && given.Count == 0 && arguments.Length % 2 == 0 ? options : null;
    }
}
