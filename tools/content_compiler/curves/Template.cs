using System.Text.RegularExpressions;

namespace Cinderlot.ContentCompiler;

/// <summary>
/// A table in short form. Each row produces one row for every step in its first cell ("2-10"), and each expression in braces is replaced by
/// its value.
/// </summary>
internal sealed partial class Template(Sheet sheet, CurveSet curves)
{
    private static readonly string[] Rarities = ["Common", "Uncommon", "Rare", "Epic", "Legendary", "SupaLegendary"];

    public IEnumerable<GeneratedLine> Expand()
    {
        yield return new GeneratedLine(sheet.Headers.Skip(1), sheet.HeaderRow);
        foreach (Sheet.Row row in sheet.Rows)
            foreach (int step in Steps(row))
                yield return new GeneratedLine(row.Cells.Skip(1).Select(cell => Fill(cell, step, row)), row);
    }

    private static IEnumerable<int> Steps(Sheet.Row row)
    {
        if (row["_For"] == "") return [1];

        int[] ends = [.. row["_For"].Split('-').Select(end => (int)row.Parse(end))];
        if (ends.Length > 2 || ends[0] < 1 || ends[^1] < ends[0]) throw row.Error("_For must be empty, a step, or steps such as 2-10");
        return Enumerable.Range(ends[0], ends[^1] - ends[0] + 1);
    }

    private string Fill(string cell, int step, Sheet.Row row) =>
        Braces().Replace(cell, match => Calculate(match.Groups[1].Value, step, row));

    private string Calculate(string formula, int step, Sheet.Row row) => formula.Split(' ', '+') switch
    {
        ["n"] => Sheet.Format(step),
        ["n", string offset] => Sheet.Format(step + (decimal)row.Parse(offset)),
        ["Rarity"] => Rarity(step, row),
        ["rarity"] => Rarity(step, row).ToLowerInvariant(),
        ["plainer"] => Rarity(step - 1, row).ToLowerInvariant(),
        [string curve] => curves.At(curve, step, 1, row),
        [string factor, string curve] => curves.At(curve, step, row.Parse(factor), row),
        _ => throw row.Error($"{{{formula}}} is not a valid expression"),
    };

    private static string Rarity(int step, Sheet.Row row) =>
        Rarities.ElementAtOrDefault(step - 1) ?? throw row.Error($"there is no rarity number {step}");

    [GeneratedRegex(@"\{([^{}]*)\}")]
    private static partial Regex Braces();
}
