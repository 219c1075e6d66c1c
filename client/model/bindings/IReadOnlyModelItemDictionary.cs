namespace Brassfold.Common.Model.Bindings;

/// <summary>An observable dictionary. Notifies its listeners of each entry that is added or removed.</summary>
public interface IReadOnlyModelItemDictionary<TKey, TValue> : IReadOnlyDictionary<TKey, TValue>, IReadOnlyModelItem
{
    void BindToAddItem(Action<IPair<TKey, TValue>> action);
    void UnbindToAddItem(Action<IPair<TKey, TValue>> action);
    void BindToRemoveItem(Action<IPair<TKey, TValue>> action);
    void UnbindToRemoveItem(Action<IPair<TKey, TValue>> action);
}

/// <summary>An observable dictionary as a single value. Its listeners are not notified when entries are added or removed.</summary>
public interface IReadOnlyDictionaryModelItem<TKey, TValue> : IReadOnlyModelItem<IReadOnlyDictionary<TKey, TValue>>;
