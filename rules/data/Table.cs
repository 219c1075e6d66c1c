using System.Collections;
using System.Reflection;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The rows of one table, in the order of its file. A table never changes, so all sessions can read it without a lock.</summary>
/// <remarks>
/// The key is the property with a <see cref="UniqueAttribute"/> or <see cref="IndexedAttribute"/>. Keys must match exactly. Searches by key
/// use an index.
/// </remarks>
public sealed class Table<T> : IReadOnlyList<T> where T : BaseItem
{
    private static readonly PropertyInfo? KeyProperty = RowType.KeyOf(typeof(T));

    private readonly T[] rows;
    private Dictionary<object, IReadOnlyList<T>>? byKey;

    public Table(IEnumerable<T> rows, string fileName = "") => (this.rows, FileName) = ([.. rows], fileName);

    public string FileName { get; }

    public int Count => rows.Length;

    /// <summary>The row at a position. To find a row by its level or another number, use <see cref="Row"/>.</summary>
    public T this[int index] => rows[index];

    public bool Has(object? key) => WithKey(key).Count > 0;

    /// <summary>The first row with this key, if there is one.</summary>
    public T? Find(object? key) => WithKey(key) is [T first, ..] ? first : null;

    /// <summary>The first row with this key. Throws if there is none.</summary>
    public T Row(object key) =>
        Find(key) ?? throw new KeyNotFoundException(
            $"{(FileName == "" ? typeof(T).Name : FileName)} has no row with {RowType.ColumnOf(KeyProperty!)} `{key}`");

    /// <summary>All rows with this key, in the order of the file.</summary>
    public IReadOnlyList<T> WithKey(object? key)
    {
        if (KeyProperty is null) throw new InvalidOperationException($"{typeof(T).Name} has no key");
        if (key is null) return [];
        if (key.GetType() != KeyProperty.PropertyType)
            throw new ArgumentException($"The key of {typeof(T).Name} is a {KeyProperty.PropertyType.Name}, not a {key.GetType().Name}");

        // Builds the index without a lock. If two sessions build it at the same time, both results are equal, so either can be kept.
        byKey ??= BuildIndex(KeyProperty);
        return byKey.GetValueOrDefault(key, []);
    }

    public IEnumerator<T> GetEnumerator() => ((IEnumerable<T>)rows).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private Dictionary<object, IReadOnlyList<T>> BuildIndex(PropertyInfo key) =>
        rows.GroupBy(row => key.GetValue(row)!).ToDictionary(group => group.Key, IReadOnlyList<T> (group) => [.. group]);
}
