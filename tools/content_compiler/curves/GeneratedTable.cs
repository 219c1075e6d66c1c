namespace Cinderlot.ContentCompiler;

/// <summary>A line of a generated table, and the rows of the curves from which it was made.</summary>
internal sealed record GeneratedLine(IEnumerable<string> Cells, params Sheet.Row[] Sources);

/// <summary>A table that follows from the curves, and can tell who has written what in it.</summary>
internal sealed class GeneratedTable(IEnumerable<GeneratedLine> lines)
{
    private readonly (string[] Cells, Sheet.Row[] Sources)[] lines = [.. lines.Select(line => (line.Cells.ToArray(), line.Sources))];

    public string Text => Sheet.Write(lines.Select(line => line.Cells));

    /// <summary>The row behind a cell. Where several had a part in its line, it is the one that has the same cell.</summary>
    public Sheet.Row SourceOf(int line, string column)
    {
        (string[] cells, Sheet.Row[] sources) = lines[line - 1];
        string? cell = cells.ElementAtOrDefault(Array.IndexOf(lines[0].Cells, column));
        return Array.Find(sources, source => source.Cells.Contains(cell)) ?? sources[0];
    }
}
