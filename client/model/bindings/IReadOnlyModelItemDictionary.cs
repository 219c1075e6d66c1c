namespace Brassfold.Common.Model.Bindings;

/// <summary>A dictionary that tells its readers of each entry that comes or goes.</summary>
public interface IReadOnlyModelItemDictionary<TKey, TValue> : IReadOnlyDictionary<TKey, TValue>, IReadOnlyModelItem
{
    void BindToAddItem(Action<IPair<TKey, TValue>> action);
    void UnbindToAddItem(Action<IPair<TKey, TValue>> action);
    void BindToRemoveItem(Action<IPair<TKey, TValue>> action);
    void UnbindToRemoveItem(Action<IPair<TKey, TValue>> action);
}

/// <summary>An observable dictionary seen as one value.</summary>
public interface IReadOnlyDictionaryModelItem<TKey, TValue> : IReadOnlyModelItem<IReadOnlyDictionary<TKey, TValue>>;
