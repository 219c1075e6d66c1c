using System.Reflection;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Fills rows of one type from the lines of one table. It maps the properties to columns once for the whole table.</summary>
/// <remarks>
/// It does not use LINQ, because the runtime would load the types of the queries again for each of a hundred row types while the player
/// waits.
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

    /// <param name="onFault">
    /// Called for each unreadable value, whose property keeps its default. Without it, the first such error is thrown.
    /// </param>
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
