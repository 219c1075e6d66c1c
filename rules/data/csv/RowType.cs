using System.Reflection;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>What the declaration of a row type says about its columns.</summary>
internal static class RowType
{
    /// <summary>The public properties as they are declared, the type's own before the inherited ones.</summary>
    public static IEnumerable<PropertyInfo> PropertiesOf(Type type, BindingFlags also = BindingFlags.Default)
    {
        BindingFlags flags = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly | also;
        for (Type? owner = type; owner is not null; owner = owner.BaseType)
            foreach (PropertyInfo property in owner.GetProperties(flags).OrderBy(property => property.MetadataToken))
                yield return property;
    }

    /// <summary>The writable properties with the marker that each carries, if any.</summary>
    public static IEnumerable<(PropertyInfo Property, Attribute? Marker)> MappedPropertiesOf(Type type) =>
        from property in PropertiesOf(type)
        where property.CanWrite
        let marker = MarkerOf(property)
        where marker is not null || property.SetMethod!.IsPublic
        select (property, marker);

    /// <summary>The property by which rows are found, if the type has one.</summary>
    public static PropertyInfo? KeyOf(Type type) => PropertiesOf(type)
        .FirstOrDefault(property => property.IsDefined(typeof(UniqueAttribute)) || property.IsDefined(typeof(IndexedAttribute)));

    /// <summary>The name of the column, or the beginning of the names of the columns, that a property reads.</summary>
    public static string ColumnOf(PropertyInfo property) => MarkerOf(property) switch
    {
        DataNameAttribute { Name: not "" } scalar => scalar.Name,
        DataListAttribute list => list.Name,
        DataDictAttribute pairs => pairs.Key,
        DataDictValuesAttribute map => map.Prefix,
        _ => property.Name,
    };

    private static Attribute? MarkerOf(PropertyInfo property) => property.GetCustomAttributes(inherit: false).OfType<Attribute>()
        .FirstOrDefault(attribute => attribute is DataNameAttribute or DataListAttribute or DataDictAttribute
            or DataDictValuesAttribute or DataObjectListAttribute or DataObjectAttribute);
}
