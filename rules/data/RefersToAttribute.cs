using System.Reflection;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Marks a column that contains keys of rows in another table. An empty cell or "None" refers to no row.</summary>
[AttributeUsage(AttributeTargets.Property, AllowMultiple = true)]
public abstract class RefersToAttribute : Attribute
{
    /// <summary>Whether a cell may contain "any" instead of a key.</summary>
    public bool OrAny { get; init; }

    /// <summary>Whether each cell must contain a key.</summary>
    public bool Required { get; init; }

    /// <summary>Whether an unknown key is only a warning, because the row that contains it has no effect.</summary>
    public bool OnlyWarns { get; init; }

    internal abstract IEnumerable<ReferredColumn> FindTargets(IStuff stuff);
}

/// <summary>Marks a column that refers to rows of another table by their key or, if a property is given, by this property.</summary>
public sealed class RefersToAttribute<T>(string? property = null) : RefersToAttribute where T : BaseItem
{
    internal override IEnumerable<ReferredColumn> FindTargets(IStuff stuff) => [ReferredColumn.Of(stuff.Get<T>(), property)];
}

/// <summary>Marks a column that contains keys of rows in either of two tables.</summary>
public sealed class RefersToAttribute<TOne, TOther> : RefersToAttribute where TOne : BaseItem where TOther : BaseItem
{
    internal override IEnumerable<ReferredColumn> FindTargets(IStuff stuff) =>
        [ReferredColumn.Of(stuff.Get<TOne>(), property: null), ReferredColumn.Of(stuff.Get<TOther>(), property: null)];
}

/// <summary>The values of a column that other tables can refer to.</summary>
internal sealed record ReferredColumn(string File, IEnumerable<string> Keys)
{
    public static ReferredColumn Of<T>(Table<T> table, string? property) where T : BaseItem
    {
        PropertyInfo column = property is null ? RowType.KeyOf(typeof(T))! : typeof(T).GetProperty(property)!;
        return new ReferredColumn(table.FileName, table.Select(row => $"{column.GetValue(row)}"));
    }
}
