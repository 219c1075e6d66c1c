/*
 * Adds a read-only view to ModelItemDictionary, in which the values appear as IReadOnlyModelItem.
 * Storage and notification stay in the base class; the members here only convert types, and
 * readers receive the same item objects that the owner sets.
 */
namespace Brassfold.Common.Model.Bindings;

/// <summary>An observable dictionary of observable values. Readers can bind to the values, but not set them.</summary>
public sealed class ModelItemDictionaryOfModelItems<TKey, TItem>
    : ModelItemDictionary<TKey, ModelItem<TItem>>, IReadOnlyModelItemDictionary<TKey, IReadOnlyModelItem<TItem>>
    where TKey : notnull
{
    IEnumerable<IReadOnlyModelItem<TItem>> IReadOnlyDictionary<TKey, IReadOnlyModelItem<TItem>>.Values => Values;

    IReadOnlyModelItem<TItem> IReadOnlyDictionary<TKey, IReadOnlyModelItem<TItem>>.this[TKey key] => this[key];

    /// <summary>
    /// A listener for read-only items also accepts pairs with ModelItem, so the delegate is passed
    /// on as it is, and unbinding finds it again. "base." keeps the overload from calling itself.
    /// </summary>
    public void BindToAddItem(Action<IPair<TKey, IReadOnlyModelItem<TItem>>> action) => base.BindToAddItem(action);

    public void UnbindToAddItem(Action<IPair<TKey, IReadOnlyModelItem<TItem>>> action) => base.UnbindToAddItem(action);

    public void BindToRemoveItem(Action<IPair<TKey, IReadOnlyModelItem<TItem>>> action) => base.BindToRemoveItem(action);

    public void UnbindToRemoveItem(Action<IPair<TKey, IReadOnlyModelItem<TItem>>> action) => base.UnbindToRemoveItem(action);

    bool IReadOnlyDictionary<TKey, IReadOnlyModelItem<TItem>>.TryGetValue(TKey key, out IReadOnlyModelItem<TItem> value) =>
        throw new NotSupportedException("Cannot get value by interface");

    IEnumerator<KeyValuePair<TKey, IReadOnlyModelItem<TItem>>> IEnumerable<KeyValuePair<TKey, IReadOnlyModelItem<TItem>>>.GetEnumerator()
    {
        // Pairs are structs and cannot be converted by variance, so each is rebuilt around the
        // same item.
        foreach ((TKey key, ModelItem<TItem> item) in CurrentValue) yield return new(key, item);
    }
}
