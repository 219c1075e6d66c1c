namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Reads rows from the text of a table. <see cref="CsvLine"/> describes the format.</summary>
public static class CsvReader
{
    /// <summary>Returns one row for every line below the header that is not blank.</summary>
    /// <param name="data">The whole text of the table.</param>
    /// <param name="fileName">The file name for error messages.</param>
    /// <param name="onFault">
    /// Called for each unreadable value, whose property keeps its default. Without it, the first such error is thrown.
    /// </param>
    public static List<T> Parse<T>(string data, string fileName = "", Action<ParsingException>? onFault = null) where T : class, new()
    {
        var line = new CsvLine(data);
        line.MoveNext();
        var mapper = new RowMapper<T>(new CsvHeader(line, fileName));

        var rows = new List<T>(data.AsSpan().Count('\n'));
        while (line.MoveNext())
        {
            if (line.IsBlank) continue;

            var row = new T();
            mapper.Fill(row, line, onFault);
            (row as BaseItem)?.SetOrigin(fileName, line.Number);
            rows.Add(row);
        }

        return rows;
    }

    /// <summary>Returns the fields of one line. Doubled quotes stay doubled.</summary>
    public static string[] SplitCsvLine(string line)
    {
        var fields = new List<CsvLine.Field>();
        CsvLine.Split(line, fields);
        return [.. fields.Select(field => line.Substring(field.Start, field.Length))];
    }

    /// <summary>
    /// Returns all cells of a table, indexed by column and line. The array has one additional column and line. Cells that are missing in
    /// the file are null.
    /// </summary>
    public static string?[,] SplitCsvGrid(string csvText)
    {
        var lines = new List<string[]>();
        var line = new CsvLine(csvText);
        while (line.MoveNext()) lines.Add(line.ToArray());

        var grid = new string?[lines.Max(cells => cells.Length) + 1, lines.Count + 1];
        for (int y = 0; y < lines.Count; y++)
            for (int x = 0; x < lines[y].Length; x++)
                grid[x, y] = lines[y][x];
        return grid;
    }

    /// <summary>
    /// Calls <paramref name="rowAction"/> with the header and the cells of each line below it, including blank lines and one additional
    /// blank line at the end.
    /// </summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public static void LoadToList(string text, Action<List<string>, List<string>> rowAction) => ReadToList(SplitCsvGrid(text), rowAction);

    /// <inheritdoc cref="LoadToList"/>
    public static void ReadToList(string?[,] grid, Action<List<string>, List<string>> rowAction)
    {
        List<string> header = Cells(0);
        for (int y = 1; y < grid.GetLength(1); y++)
            rowAction(header, Cells(y));

        List<string> Cells(int y) => [.. Enumerable.Range(0, grid.GetLength(0)).Select(x => grid[x, y] ?? "")];
    }

    /// <summary>Returns the cells of every line that is not blank, by the lowercase names of their columns.</summary>
    /// <remarks>Part of the public API. Some tools use it, but the game does not.</remarks>
    public static List<Dictionary<string, string>> ReadToDict(string?[,] grid)
    {
        var rows = new List<Dictionary<string, string>>();
        CsvHeader? header = null;
        ReadToList(grid, (titles, cells) =>
        {
            header ??= new CsvHeader(titles, fileName: "");
            if (cells.Any(cell => cell != "")) rows.Add(header.Columns.ToDictionary(column => column.Name, column => cells[column.Index]));
        });
        return rows;
    }

    /// <summary>Parses a text as if it were the content of a table cell of the given type.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public static object ParseValue(Type type, string valueStr, string tabbleName)
    {
        CellType cellType = CellType.Of(type);
        return cellType.TryParse(valueStr, out object? value) ? value : throw cellType.Failure(valueStr, tabbleName);
    }
}
