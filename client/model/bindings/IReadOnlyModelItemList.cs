namespace Brassfold.Common.Model.Bindings;

/// <summary>An observable list. Notifies its listeners of each item that is added or removed.</summary>
public interface IReadOnlyModelItemList<out T> : IReadOnlyList<T>, IReadOnlyModelItem
{
    void BindToAddItem(Action<T> action);
    void UnbindToAddItem(Action<T> action);
    void BindToRemoveItem(Action<T> action);
    void UnbindToRemoveItem(Action<T> action);
    void BindOnCollectionChange(Action<IReadOnlyList<T>> action);
    void UnbindOnCollectionChange(Action<IReadOnlyList<T>> action);
}

/// <summary>An observable list whose listeners receive the whole list and not the changed item.</summary>
public interface IReadOnlyListModelItem<out T> : IReadOnlyModelItem<IReadOnlyList<T>>;
