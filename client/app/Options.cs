using System.Globalization;
using Cinderlot.Engine.Platform;

namespace Cinderlot.App;

/// <summary>The command line options of the game.</summary>
internal sealed record Options(string Data, double Seconds, bool ChecksTown, bool HasTools)
{
    public const string Usage = """
        Cinderlot [--data FOLDER] [--seconds N] [--check town] [--tools on]
          --data     folder for the player's data and preferences
          --seconds  closes the window after this time
          --check    plays the first minutes of a new player, with restarts in between; fails if it gets stuck or an error is logged
          --tools    opens the developer panels with F2 to F7, connects a test store without payments, and logs everything that the
                     game and its backend do
        """;

    public bool EndsByItself => ChecksTown || !double.IsPositiveInfinity(Seconds);

    /// <summary>Reads the command line. Returns null if the arguments are invalid.</summary>
    public static Options? Read(string[] arguments)
    {
        Dictionary<string, string> given = [];
        foreach (string[] pair in arguments.Chunk(2)) given[pair[0]] = pair[^1];

        string? Take(string name) => given.Remove(name, out string? value) ? value : null;

        bool isTime = double.TryParse(Take("--seconds") ?? "Infinity", CultureInfo.InvariantCulture, out double seconds);
        string? check = Take("--check");
        string? tools = Take("--tools");
        string data = Path.Combine(Take("--data") ?? DesktopDevice.FolderOf(Game.Name), Connection.Folder);
        var options = new Options(data, seconds, ChecksTown: check is not null, HasTools: tools is not null);
        return isTime && check is null or "town" && tools is null or "on" && given.Count == 0 && arguments.Length % 2 == 0 ? options : null;
    }
}
