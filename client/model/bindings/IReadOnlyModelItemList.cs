namespace Brassfold.Common.Model.Bindings;

/// <summary>
/// An observable list. Notifies its listeners of each item that is added or removed, except by <see cref="ModelItemList{T}.Clear"/>.
/// </summary>
public interface IReadOnlyModelItemList<out T> : IReadOnlyList<T>, IReadOnlyModelItem
{
    void BindToAddItem(Action<T> action);
    void UnbindToAddItem(Action<T> action);
    void BindToRemoveItem(Action<T> action);
    void UnbindToRemoveItem(Action<T> action);
    void BindOnCollectionChange(Action<IReadOnlyList<T>> action);
    void UnbindOnCollectionChange(Action<IReadOnlyList<T>> action);
}

/// <summary>
/// An observable list as a single value. Its listeners are notified only by <see cref="ModelItemList{T}.Clear"/>, not of single items.
/// </summary>
public interface IReadOnlyListModelItem<out T> : IReadOnlyModelItem<IReadOnlyList<T>>;
