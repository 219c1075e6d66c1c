using System.Reflection;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Fills rows of one type from the lines of one table. It matches properties with columns once, not for every line.</summary>
internal sealed class RowMapper<TRow> where TRow : class
{
    private readonly ScalarColumn<TRow>[] scalars;
    private readonly (PropertyInfo Property, Func<CsvLine, object> Read)[] composites;

    public RowMapper(CsvHeader header)
    {
        ILookup<bool, (PropertyInfo Property, Attribute? Marker)> byScalar =
            RowType.MappedPropertiesOf(typeof(TRow)).ToLookup(mapped => mapped.Marker is null or DataNameAttribute);

        scalars = [.. byScalar[true].Select(mapped => ScalarColumn<TRow>.For(mapped.Property, header))];
        if (scalars.CountBy(scalar => scalar.Name).FirstOrDefault(name => name.Value > 1).Key is { } shared)
            throw new InvalidOperationException($"Two properties of {typeof(TRow).FullName} read the column `{shared}`");

        var columns = new CompositeColumns(header, typeof(TRow).FullName!);
        composites =
        [
            .. from mapped in byScalar[false]
               let read = columns.ReaderFor(mapped.Property.PropertyType, mapped.Marker!)
               where read is not null
               select (mapped.Property, read),
        ];
    }

    public void Fill(TRow row, CsvLine line)
    {
        foreach (ScalarColumn<TRow> scalar in scalars)
            scalar.Fill(row, line);
        foreach ((PropertyInfo property, Func<CsvLine, object> read) in composites)
            property.SetValue(row, read(line));
    }
}
