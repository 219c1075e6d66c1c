namespace Cinderlot.ContentCompiler;

/// <summary>A line of a calculated table, with the rows in curves/ that produced it.</summary>
internal sealed record GeneratedLine(IEnumerable<string> Cells, params Sheet.Row[] Sources);

/// <summary>A table that was calculated from the curves. It can find the source of each cell.</summary>
internal sealed class GeneratedTable(IEnumerable<GeneratedLine> lines)
{
    private readonly (string[] Cells, Sheet.Row[] Sources)[] lines = [.. lines.Select(line => (line.Cells.ToArray(), line.Sources))];

    public string Text => Sheet.Write(lines.Select(line => line.Cells));

    /// <summary>
    /// Returns the row in curves/ that produced a cell. If the line has several source rows, it is the one that contains the same value, or
    /// else the first one.
    /// </summary>
    public Sheet.Row SourceOf(int line, string column)
    {
        (string[] cells, Sheet.Row[] sources) = lines[line - 1];
        string? cell = cells.ElementAtOrDefault(Array.IndexOf(lines[0].Cells, column));
        return Array.Find(sources, source => source.Cells.Contains(cell)) ?? sources[0];
    }
}
