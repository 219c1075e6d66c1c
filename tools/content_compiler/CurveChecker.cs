using System.Text.RegularExpressions;
using Cinderlot.Curves;

namespace Cinderlot.ContentCompiler;

/// <summary>Finds generated tables that the curves no longer give.</summary>
internal static partial class CurveChecker
{
    public static IEnumerable<Mistake> Check(string contentFolder)
    {
        try
        {
            return
            [
                .. from file in GeneratedTables.Make(contentFolder)
                   where !File.Exists(file.Key) || File.ReadAllText(file.Key) != file.Value.Text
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
