using System.Reflection;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Fills rows of one type from the lines of one table. It matches properties with columns once, not for every line.</summary>
internal sealed class RowMapper<TRow> where TRow : class
{
    private readonly Action<TRow, CsvLine>[] fillers;

    public RowMapper(CsvHeader header)
    {
        ILookup<bool, (PropertyInfo Property, Attribute? Marker)> byScalar =
            RowType.MappedPropertiesOf(typeof(TRow)).ToLookup(mapped => mapped.Marker is null or DataNameAttribute);

        ScalarColumn<TRow>[] scalars =
            [.. byScalar[true].Select(mapped => CellType.Of(mapped.Property.PropertyType).ColumnOf<TRow>(mapped.Property, header))];
        if (scalars.CountBy(scalar => scalar.Name).FirstOrDefault(name => name.Value > 1).Key is { } shared)
            throw new InvalidOperationException($"Two properties of {typeof(TRow).FullName} read the column `{shared}`");

        var columns = new CompositeColumns(header, typeof(TRow).FullName!);
        fillers =
        [
            .. scalars.Select(scalar => (Action<TRow, CsvLine>)scalar.Fill),
            .. from mapped in byScalar[false]
               let read = columns.ReaderFor(mapped.Property.PropertyType, mapped.Marker!)
               where read is not null
               select (Action<TRow, CsvLine>)((row, line) => mapped.Property.SetValue(row, read(line))),
        ];
    }

    /// <param name="onFault">Told of each value that cannot be read and stays unset. Without it the first one is thrown.</param>
    public void Fill(TRow row, CsvLine line, Action<ParsingException>? onFault)
    {
        foreach (Action<TRow, CsvLine> fill in fillers)
        {
            try
            {
                fill(row, line);
            }
            catch (ParsingException error) when (onFault is not null)
            {
                onFault(error);
            }
        }
    }
}
