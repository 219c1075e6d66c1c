using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Lib.Storage;

namespace Cinderlot.ContentCompiler;

/// <summary>
/// Finds mistakes in a CSV file that the game's tolerant reader would accept as data, such as a misplaced comma or quotation mark.
/// </summary>
internal static partial class TableChecker
{
    public static IEnumerable<Mistake> Check(string file, string text)
    {
        if (text == "")
        {
            yield return new Mistake(file, 1, "the file is empty");
            yield break;
        }

        string[] lines = text.Split('\n');
        int columns = CountCells(lines[0]);
        if (columns == 1 && lines[0].Contains(';'))
        {
            yield return new Mistake(file, 1, "the cells are separated by semicolons. Save the file with commas");
            yield break;
        }

        // The game would use only one of them.
        foreach (IGrouping<string, string> same in CsvReader.SplitCsvLine(lines[0]).GroupBy(title => title.ToLowerInvariant()))
            if (same.Count() > 1 && same.Key is not ("" or ['_', ..]))
                yield return new Mistake(file, 1, "the column appears twice") { Column = same.First() };

        for (int i = 0; i < lines.Length; i++)
        {
            if (lines[i].Length == 0) continue;

            if (lines[i].Count('"') % 2 != 0)
                yield return new Mistake(file, i + 1, "a quotation mark is not closed on its line. Write \"\" for one inside a text");
            else if (CountCells(lines[i]) is var cells && cells != columns)
                yield return new Mistake(file, i + 1, $"the line has {cells} cells, but the header has {columns}");
            else if (MixedWord().Match(lines[i]) is { Success: true } word)
                yield return new Mistake(file, i + 1, $"\"{word}\" contains both Latin and Russian letters, which look alike");
            else if (lines[i].Contains("<color") && CsvReader.SplitCsvLine(lines[i]).Any(HasOpenColor))
                yield return new Mistake(file, i + 1, "each <color=...> needs one </color>", IsWarning: true);
        }
    }

    private static bool HasOpenColor(string cell) => Color().Count(cell) != cell.Split("</color>").Length - 1;

    [GeneratedRegex("<color *=[^<>]*>")]
    private static partial Regex Color();

    // Finds words with both Latin and Russian letters. Skips a word directly after "\n", because the n of this line break would count as
    // its first letter.
    [GeneratedRegex(@"(?<![\\\p{L}])\p{L}*([a-zA-Z]\p{IsCyrillic}|\p{IsCyrillic}[a-zA-Z])\p{L}*")]
    private static partial Regex MixedWord();

    // If the line is split at its quotation marks, the parts with an even index are outside the quotation marks.
    private static int CountCells(string line) => 1 + line.Split('"').Where((_, index) => index % 2 == 0).Sum(piece => piece.Count(','));
}
