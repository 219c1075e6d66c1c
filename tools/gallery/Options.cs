using System.Globalization;

namespace Cinderlot.Gallery;

/// <summary>
/// The parsed command-line arguments: the window to open, whether to save screenshots, and the seconds until the window closes.
/// </summary>
internal sealed record Options(string? Name, bool DrawsAll, bool Draws, double Seconds)
{
    public const string Usage = """
        gallery                   lists all windows
        gallery NAME              opens a window. NAME is the name of its state, view or layout
        gallery NAME --picture    saves screenshots of the window: English and Russian, full and half size
        gallery --all             saves screenshots of all windows
        --seconds N               closes the window after N seconds
        """;

    /// <summary>Parses the arguments. Returns null if they are invalid.</summary>
    public static Options? Read(string[] arguments)
    {
        List<string> left = [.. arguments];
        bool drawsAll = left.Remove("--all");
        bool draws = left.Remove("--picture");
        double seconds = double.PositiveInfinity;
        if (left.IndexOf("--seconds") is var place and >= 0)
        {
            if (!double.TryParse(left.ElementAtOrDefault(place + 1), CultureInfo.InvariantCulture, out seconds)) return null;
            left.RemoveRange(place, 2);
        }

        string? name = left.FirstOrDefault();
        bool makesSense = left.Count < 2 && name?.StartsWith('-') != true && !(drawsAll && name is not null) && !(draws && name is null);
        return makesSense ? new Options(name, drawsAll, draws, seconds) : null;
    }
}
