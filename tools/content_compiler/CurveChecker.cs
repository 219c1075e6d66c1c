using System.Text.RegularExpressions;
using Cinderlot.Curves;

namespace Cinderlot.ContentCompiler;

/// <summary>Finds slips in the curves, and generated tables that they no longer give.</summary>
internal static partial class CurveChecker
{
    public static IEnumerable<Mistake> Check(string contentFolder)
    {
        List<Mistake> slips = [];
        foreach (string path in Directory.GetFiles(Path.Combine(contentFolder, "curves"), "*.csv", SearchOption.AllDirectories))
            if (TableText.Read(path, slips) is { } text) slips.AddRange(TableChecker.Check(path, text).Where(slip => !slip.IsHarmless));
        if (slips.Count > 0) return slips; // whatever else seems wrong may come of these

        try
        {
            return
            [
                .. from file in GeneratedTables.Make(contentFolder)
                   where !file.Value.IsWrittenTo(file.Key)
                   select new Mistake(file.Key, 1, "the curves give another table: run 'dotnet run --project tools/curves'"),
            ];
        }
        catch (InvalidDataException error) when (Place().Match(error.Message) is { Success: true } place)
        {
            return [new Mistake(place.Groups["file"].Value, int.Parse(place.Groups["line"].ValueSpan), place.Groups["text"].Value)];
        }
    }

    [GeneratedRegex(@"^(?<file>.+)\((?<line>\d+)\): (?<text>.+)$")]
    private static partial Regex Place();
}
