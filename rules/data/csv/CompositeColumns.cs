using System.Collections;
using System.Reflection;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Reads the lists, maps and nested objects of a row, each of which spans several columns.</summary>
internal sealed class CompositeColumns(CsvHeader header, string tableName)
{
    /// <summary>Returns a function that reads the property's value from a line, or null if the property must stay unchanged.</summary>
    public Func<CsvLine, object>? ReaderFor(Type type, Attribute marker) => marker switch
    {
        DataListAttribute list => ListReader(type, list),
        DataDictAttribute pairs => PairMapReader(type, pairs),
        DataDictValuesAttribute map => PrefixMapReader(type, map),
        DataObjectListAttribute => ObjectListReader(type),
        _ => line => ReadObject(type, suffix: "", line),
    };

    private Func<CsvLine, object>? ListReader(Type type, DataListAttribute marker)
    {
        if (!type.IsGenericType) throw new ParsingException("DataListAttribute must be applied to List<T> property");

        Type element = type.GenericTypeArguments[0];
        if (CellType.OfListElement(element) is not { } cellType) return null;

        Type listType = typeof(List<>).MakeGenericType(element);
        var columns = header.StartingWith(marker.Name);
        return line =>
        {
            var list = (IList)Activator.CreateInstance(listType)!;
            foreach ((_, CsvColumn column) in columns)
                if (element != typeof(string) || !line[column.Index].IsEmpty) list.Add(Read(cellType, line, column));
            return list;
        };
    }

    private Func<CsvLine, object> PairMapReader(Type type, DataDictAttribute marker)
    {
        (Type mapType, CellType keyType, CellType valueType) = DescribeMap(type);
        var keyColumns = header.StartingWith(marker.Key);
        return line =>
        {
            var map = (IDictionary)Activator.CreateInstance(mapType)!;
            foreach ((string suffix, CsvColumn keyColumn) in keyColumns)
            {
                if (line[keyColumn.Index].ToString() == marker.SkipKey) continue;

                CsvColumn valueColumn = Require(marker.Value + suffix);
                if (line[valueColumn.Index].IsEmpty) continue;

                Add(map, Read(keyType, line, keyColumn), Read(valueType, line, valueColumn), At(line.Number, keyColumn.Title));
            }

            return map;
        };
    }

    private Func<CsvLine, object> PrefixMapReader(Type type, DataDictValuesAttribute marker)
    {
        (Type mapType, CellType keyType, CellType valueType) = DescribeMap(type);
        var columns = header.StartingWith(marker.Prefix).Where(entry => entry.Column.Name != marker.SkipKey).ToArray();
        return line =>
        {
            var map = (IDictionary)Activator.CreateInstance(mapType)!;
            foreach ((string suffix, CsvColumn column) in columns)
            {
                Place title = At(1, column.Title);
                Add(map, Read(keyType, suffix, title), Read(valueType, line, column), title);
            }

            return map;
        };
    }

    private Func<CsvLine, object>? ObjectListReader(Type type)
    {
        if (type.GenericTypeArguments is not [Type element]) return null;
        if (RowType.MappedPropertiesOf(element).FirstOrDefault().Property is not { } first) return null;

        Type listType = typeof(List<>).MakeGenericType(element);
        var families = header.StartingWith(RowType.ColumnOf(first));
        return line =>
        {
            var list = (IList)Activator.CreateInstance(listType)!;
            foreach ((string suffix, _) in families)
                list.Add(ReadObject(element, suffix, line));
            return list;
        };
    }

    private object ReadObject(Type type, string suffix, CsvLine line)
    {
        object nested = Activator.CreateInstance(type)!;
        foreach ((PropertyInfo property, Attribute? marker) in RowType.MappedPropertiesOf(type))
        {
            if (marker is not (null or DataNameAttribute)) continue;

            CsvColumn column = Require(RowType.ColumnOf(property) + suffix);
            property.SetValue(nested, Read(CellType.Of(property.PropertyType), line, column));
        }

        return nested;
    }

    private static (Type Map, CellType Key, CellType Value) DescribeMap(Type type)
    {
        Type[] arguments = type.GenericTypeArguments;
        return (typeof(Dictionary<,>).MakeGenericType(arguments), CellType.Of(arguments[0]), CellType.Of(arguments[1]));
    }

    private static void Add(IDictionary map, object key, object value, Place place)
    {
        if (map.Contains(key)) throw new ParsingException(new Fault(place, $"`{key}` occurs twice"));
        map.Add(key, value);
    }

    private object Read(CellType type, CsvLine line, CsvColumn column) => Read(type, line[column.Index], At(line.Number, column.Title));

    private object Read(CellType type, ReadOnlySpan<char> text, Place place)
    {
        if (type.TryParse(text, out object? value)) return value;
        throw new ParsingException(new Fault(place, $"`{text}` is not {type.Expected}"), type.Failure(text.ToString(), tableName));
    }

    private CsvColumn Require(string title) =>
        header.Find(title) ?? throw new ParsingException(new Fault(At(1, title), "the column is missing"));

    private Place At(int line, string column) => new(header.FileName, line, column);
}
