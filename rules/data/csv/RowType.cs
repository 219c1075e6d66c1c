using System.Reflection;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Finds out by reflection which columns a row type reads.</summary>
internal static class RowType
{
    /// <summary>
    /// The public and, if requested, also the non-public properties in the order of their declaration. Properties of the type itself
    /// precede inherited ones.
    /// </summary>
    public static IEnumerable<PropertyInfo> PropertiesOf(Type type, BindingFlags also = BindingFlags.Default)
    {
        BindingFlags flags = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly | also;
        for (Type? owner = type; owner is not null; owner = owner.BaseType)
            foreach (PropertyInfo property in owner.GetProperties(flags).OrderBy(property => property.MetadataToken))
                yield return property;
    }

    /// <summary>The properties that are read from the table, each with the attribute that defines its columns, if it has one.</summary>
    public static IEnumerable<(PropertyInfo Property, Attribute? Marker)> MappedPropertiesOf(Type type) =>
        from property in PropertiesOf(type)
        where property.CanWrite
        let marker = MarkerOf(property)
        where marker is not null || property.SetMethod!.IsPublic
        select (property, marker);

    /// <summary>Returns the property by which a <see cref="Table{T}"/> finds its rows, or null if the type has no such property.</summary>
    public static PropertyInfo? KeyOf(Type type) => PropertiesOf(type)
        .FirstOrDefault(property => property.IsDefined(typeof(UniqueAttribute)) || property.IsDefined(typeof(IndexedAttribute)));

    /// <summary>
    /// The name of the column that a property reads. If it reads several columns, the prefix of their names. For pairs, it is that of
    /// the key columns. For objects, it is only the name of the property.
    /// </summary>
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
