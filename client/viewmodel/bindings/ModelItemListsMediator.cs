/*
 * Presents the items of all containers as one live list and stores no items itself. Reading walks
 * the containers each time, while the mediator subscribes to each container's list and passes its
 * events on to its own receivers. A container that joins or leaves is reported as the addition or
 * removal of each of its items, followed by a collection change. Unbinding the mediator handles
 * the remaining containers as if they were removed.
 */
using System.Collections;

namespace Brassfold.Common.ViewModel.Bindings;

/// <summary>Combines the lists of several containers, such as the heroes of all cars, into one observable list.</summary>
public sealed class ModelItemListsMediator<T> : BaseBindable, IReadOnlyModelItemList<T>
{
    private readonly IReadOnlyModelItemList<IContainer<T>> containerList;
    private readonly List<Action<T>> onItemAdded = [];
    private readonly List<Action<T>> onItemRemoved = [];
    private readonly List<Action<IReadOnlyList<T>>> onCollectionChange = [];

    public ModelItemListsMediator(IReadOnlyModelItemList<IContainer<T>> containerList)
    {
        this.containerList = containerList;
        BindToAddItem(containerList, ContainerAdded);
        BindToRemoveItem(containerList, ContainerRemoved);
        OnUnbind(() => containerList.ToList().ForEach(ContainerRemoved));
    }

    public List<T> Value => [.. this];

    /// <summary>
    /// An item that is in two containers counts twice: lists of 2 and 3 items give 5, whatever they
    /// share.
    /// </summary>
    public int Count => containerList.Sum(container => container.Container.Count);

    public T this[int index] => throw new NotSupportedException("Mediator can be iterated but not indexated");

    /// <summary>
    /// Items that are already present are not replayed, so a new receiver must read the list itself
    /// to learn them.
    /// </summary>
    public void BindToAddItem(Action<T> action) => onItemAdded.Add(action);

    public void UnbindToAddItem(Action<T> action) => onItemAdded.Remove(action);

    public void BindToRemoveItem(Action<T> action) => onItemRemoved.Add(action);

    public void UnbindToRemoveItem(Action<T> action) => onItemRemoved.Remove(action);

    public void BindOnCollectionChange(Action<IReadOnlyList<T>> action) => onCollectionChange.Add(action);

    public void UnbindOnCollectionChange(Action<IReadOnlyList<T>> action) => onCollectionChange.Remove(action);

    public void Bind(Action action) => throw new NotSupportedException();

    public void Unbind(Action action) => throw new NotSupportedException();

    public IEnumerator<T> GetEnumerator() => containerList.SelectMany(container => container.Container).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private static void Raise<TValue>(List<Action<TValue>> receivers, TValue value)
    {
        // Loops over a copy, because a receiver may bind or unbind receivers during the call, and
        // changing the list would break its enumeration.
        foreach (Action<TValue> receiver in receivers.ToArray()) receiver(value);
    }

    private void ContainerAdded(IContainer<T> container)
    {
        IReadOnlyModelItemList<T> items = container.Container;
        items.BindToAddItem(RaiseOnItemAdded);
        foreach (T item in items) RaiseOnItemAdded(item);
        items.BindToRemoveItem(RaiseOnItemRemoved);
        items.BindOnCollectionChange(RaiseOnCollectionChange);
        RaiseOnCollectionChange(items);
    }

    private void ContainerRemoved(IContainer<T> container)
    {
        IReadOnlyModelItemList<T> items = container.Container;
        // Reads the list's current content, so the container must still hold its items when it is
        // reported as removed.
        foreach (T item in items) RaiseOnItemRemoved(item);
        items.UnbindToAddItem(RaiseOnItemAdded);
        items.UnbindToRemoveItem(RaiseOnItemRemoved);
        items.UnbindOnCollectionChange(RaiseOnCollectionChange);
        RaiseOnCollectionChange(items);
    }

    private void RaiseOnItemAdded(T item) => Raise(onItemAdded, item);

    private void RaiseOnItemRemoved(T item) => Raise(onItemRemoved, item);

    /// <summary>
    /// Receivers get the combined list, not the one that changed.
    /// </summary>
    private void RaiseOnCollectionChange(IReadOnlyList<T> changed) => Raise(onCollectionChange, this);
}
