using System.Reflection;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Fills rows of one type from the lines of one table. It matches properties with columns once, not for every line.</summary>
/// <remarks>
/// Queries over its columns would be compiled anew for each of a hundred row types, while the player waits for the game to start.
/// </remarks>
internal sealed class RowMapper<TRow> where TRow : class
{
    private readonly List<ScalarColumn<TRow>> scalars = [];
    private readonly List<(PropertyInfo Property, Func<CsvLine, object> Read)> composites = [];

    public RowMapper(CsvHeader header)
    {
        string tableName = typeof(TRow).FullName!;
        var reader = new CompositeColumns(header, tableName);
        HashSet<string> names = [];
        foreach ((PropertyInfo property, Attribute? marker) in RowType.MappedPropertiesOf(typeof(TRow)))
        {
            if (marker is not (null or DataNameAttribute))
            {
                if (reader.ReaderFor(property.PropertyType, marker) is { } read) composites.Add((property, read));
                continue;
            }

            ScalarColumn<TRow> column = CellType.Of(property.PropertyType).ColumnOf<TRow>(property, header);
            if (!names.Add(column.Name))
                throw new InvalidOperationException($"Two properties of {tableName} read the column `{column.Name}`");
            scalars.Add(column);
        }
    }

    /// <param name="onFault">Told of each value that cannot be read and stays unset. Without it the first one is thrown.</param>
    public void Fill(TRow row, CsvLine line, Action<ParsingException>? onFault)
    {
        for (int i = 0; i < scalars.Count + composites.Count; i++)
        {
            try
            {
                if (i < scalars.Count) scalars[i].Fill(row, line);
                else composites[i - scalars.Count].Property.SetValue(row, composites[i - scalars.Count].Read(line));
            }
            catch (ParsingException error) when (onFault is not null)
            {
                onFault(error);
            }
        }
    }
}
