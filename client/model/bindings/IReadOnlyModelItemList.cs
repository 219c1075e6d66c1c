namespace Brassfold.Common.Model.Bindings;

/// <summary>A list that tells its readers of each item that comes or goes.</summary>
public interface IReadOnlyModelItemList<out T> : IReadOnlyList<T>, IReadOnlyModelItem
{
    void BindToAddItem(Action<T> action);
    void UnbindToAddItem(Action<T> action);
    void BindToRemoveItem(Action<T> action);
    void UnbindToRemoveItem(Action<T> action);
    void BindOnCollectionChange(Action<IReadOnlyList<T>> action);
    void UnbindOnCollectionChange(Action<IReadOnlyList<T>> action);
}

/// <summary>An observable list seen as one value.</summary>
public interface IReadOnlyListModelItem<out T> : IReadOnlyModelItem<IReadOnlyList<T>>;
