namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The columns of a table. Their names are case-insensitive. Columns whose names begin with an underscore are comments.</summary>
internal sealed class CsvHeader
{
    private readonly OrderedDictionary<string, CsvColumn> columns = [];

    public CsvHeader(CsvLine line, string fileName) : this(line.ToArray(), fileName)
    {
    }

    public CsvHeader(IReadOnlyList<string> titles, string fileName)
    {
        FileName = fileName;
        for (int index = 0; index < titles.Count; index++)
        {
            // If two columns have the same name, the table uses only the cells of the later one. In a property that combines several
            // columns to a list, these cells have the position of the earlier column.
            var column = new CsvColumn(titles[index].ToLowerInvariant(), titles[index], index);
            if (!column.Name.StartsWith('_')) columns[column.Name] = column;
        }
    }

    public string FileName { get; }

    public IEnumerable<CsvColumn> Columns => columns.Values;

    public CsvColumn? Find(string name) => columns.GetValueOrDefault(name.ToLowerInvariant());

    /// <summary>The columns whose names begin with the prefix, each with the rest of its name.</summary>
    public (string Suffix, CsvColumn Column)[] StartingWith(string prefix) =>
    [
        .. from column in Columns
           where column.Name.StartsWith(prefix, StringComparison.OrdinalIgnoreCase)
           select (column.Name[prefix.Length..], column),
    ];
}

/// <summary>A column with its lowercase name and the original title from the file.</summary>
internal sealed record CsvColumn(string Name, string Title, int Index);
