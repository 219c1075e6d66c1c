using System.Reflection;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Each cell names a row of another table. An empty cell and "None" name none.</summary>
[AttributeUsage(AttributeTargets.Property, AllowMultiple = true)]
public abstract class RefersToAttribute : Attribute
{
    /// <summary>Whether a cell may say "any" instead.</summary>
    public bool OrAny { get; init; }

    /// <summary>Whether an empty cell is a mistake too.</summary>
    public bool Required { get; init; }

    /// <summary>Whether a row that names nothing is merely never used.</summary>
    public bool Harmless { get; init; }

    internal abstract IEnumerable<ReferredColumn> FindTargets(IStuff stuff);
}

/// <summary>The rows are named by the key of their table or, where one is given, by another property.</summary>
public sealed class RefersToAttribute<T>(string? property = null) : RefersToAttribute where T : BaseItem
{
    internal override IEnumerable<ReferredColumn> FindTargets(IStuff stuff) => [ReferredColumn.Of(stuff.Get<T>(), property)];
}

/// <summary>The row stands in one of two tables, under its key.</summary>
public sealed class RefersToAttribute<TOne, TOther> : RefersToAttribute where TOne : BaseItem where TOther : BaseItem
{
    internal override IEnumerable<ReferredColumn> FindTargets(IStuff stuff) =>
        [ReferredColumn.Of(stuff.Get<TOne>(), property: null), ReferredColumn.Of(stuff.Get<TOther>(), property: null)];
}

/// <summary>All that one column of a table offers to be named.</summary>
internal sealed record ReferredColumn(string File, IEnumerable<string> Keys)
{
    public static ReferredColumn Of<T>(Table<T> table, string? property) where T : BaseItem
    {
        PropertyInfo column = property is null ? RowType.KeyOf(typeof(T))! : typeof(T).GetProperty(property)!;
        return new ReferredColumn(table.FileName, table.Select(row => $"{column.GetValue(row)}"));
    }
}
