/*
 * Exposes a dictionary of settable ModelItem values through a read-only interface as well. The
 * explicit members return the same item objects under their read-only type, so a reader's binding
 * sees each later change of the value.
 */
namespace Brassfold.Common.Model.Bindings;

/// <summary>A dictionary of observable values. Readers can bind to the values, but not set them.</summary>
public sealed class DictionaryOfModelItems<TKey, TItem>
    : Dictionary<TKey, ModelItem<TItem>>, IReadOnlyDictionary<TKey, IReadOnlyModelItem<TItem>>
    where TKey : notnull
{
    IEnumerable<TKey> IReadOnlyDictionary<TKey, IReadOnlyModelItem<TItem>>.Keys => Keys;

    IEnumerable<IReadOnlyModelItem<TItem>> IReadOnlyDictionary<TKey, IReadOnlyModelItem<TItem>>.Values => Values;

    IReadOnlyModelItem<TItem> IReadOnlyDictionary<TKey, IReadOnlyModelItem<TItem>>.this[TKey key] => this[key];

    bool IReadOnlyDictionary<TKey, IReadOnlyModelItem<TItem>>.TryGetValue(TKey key, out IReadOnlyModelItem<TItem> value) =>
        throw new NotSupportedException("Cannot get value by interface");

    IEnumerator<KeyValuePair<TKey, IReadOnlyModelItem<TItem>>> IEnumerable<KeyValuePair<TKey, IReadOnlyModelItem<TItem>>>.GetEnumerator()
    {
        // KeyValuePair is a struct without variance, so each pair has to be built anew; the item
        // inside stays the same object.
        foreach ((TKey key, ModelItem<TItem> item) in this) yield return new(key, item);
    }
}
