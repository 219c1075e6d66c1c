using System.Text.RegularExpressions;

namespace Cinderlot.ContentCompiler;

/// <summary>Makes the tables that follow from the curves, or tells what is wrong with those.</summary>
internal static partial class CurveReader
{
    /// <returns>No table at all as long as the curves have slips.</returns>
    public static Dictionary<string, GeneratedTable> Read(string contentFolder, List<Mistake> mistakes)
    {
        List<Mistake> slips = [];
        foreach (string path in Directory.GetFiles(Path.Combine(contentFolder, "curves"), "*.csv", SearchOption.AllDirectories))
            if (TableText.Read(path, slips) is { } text) slips.AddRange(TableChecker.Check(path, text).Where(slip => !slip.IsHarmless));

        try
        {
            if (slips.Count == 0) return GeneratedTables.Make(contentFolder);
        }
        catch (InvalidDataException error) when (Place().Match(error.Message) is { Success: true } place)
        {
            slips.Add(new Mistake(place.Groups["file"].Value, int.Parse(place.Groups["line"].ValueSpan), place.Groups["text"].Value));
        }

        mistakes.AddRange(slips);
        return [];
    }

    [GeneratedRegex(@"^(?<file>.+)\((?<line>\d+)\): (?<text>.+)$")]
    private static partial Regex Place();
}
