using System.Collections;

namespace Brassfold.Common.Model.Bindings;

/// <summary>An observable list. Calls its listeners after the change, so that they see the new contents.</summary>
public class ModelItemList<T>(IEnumerable<T> collection)
    : ModelItem<List<T>>([.. collection]), IReadOnlyModelItemList<T>, IReadOnlyListModelItem<T>
{
    private Listeners<T> onItemAdded = new();
    private Listeners<T> onItemRemoved = new();
    private Listeners<IReadOnlyList<T>> onCollectionChange = new();

    // The number of items at the front that ClearCollection has removed. They stay in the list until all can be deleted at once, because
    // every single deletion would move all remaining items.
    private int dropped;

    public ModelItemList() : this([])
    {
    }

    public override List<T> Value
    {
        get
        {
            DeleteDropped();
            return CurrentValue;
        }
    }

    public int Count => CurrentValue.Count - dropped;

    IReadOnlyList<T> IReadOnlyModelItem<IReadOnlyList<T>>.Value => Value;

    public T this[int index] => CurrentValue[index < 0 ? index : dropped + index];

    public void Add(T item)
    {
        Value.Add(item);
        onItemAdded.Notify(item);
        onCollectionChange.Notify(this);
    }

    public void AddRange(IEnumerable<T> items)
    {
        foreach (T item in items) Add(item);
    }

    public void Remove(T item)
    {
        if (Value.Remove(item)) ReportRemoved(item);
    }

    public void RemoveAt(int index)
    {
        T item = Value[index];
        Value.RemoveAt(index);
        ReportRemoved(item);
    }

    public void RemoveRange(IEnumerable<T> items)
    {
        foreach (T item in items) Remove(item);
    }

    /// <summary>Removes all items, starting with the first, and notifies the listeners of each.</summary>
    public void ClearCollection()
    {
        try
        {
            while (Count > 0) ReportRemoved(CurrentValue[dropped++]);
        }
        finally
        {
            DeleteDropped();
        }
    }

    /// <summary>Removes all items at once. Does not notify the listeners for removed items; <see cref="ClearCollection"/> does.</summary>
    public void Clear()
    {
        Value.Clear();
        InvokeOnChange();
        onCollectionChange.Notify(this);
    }

    public override void Set(List<T> value)
    {
        if (ReferenceEquals(value, CurrentValue)) return;

        ClearCollection();
        AddRange(value);
    }

    public void BindToAddItem(Action<T> action) => onItemAdded.AddOnce(action);

    public void UnbindToAddItem(Action<T> action) => onItemAdded.Remove(action);

    public void BindToRemoveItem(Action<T> action) => onItemRemoved.AddOnce(action);

    public void UnbindToRemoveItem(Action<T> action) => onItemRemoved.Remove(action);

    public void BindOnCollectionChange(Action<IReadOnlyList<T>> action) => onCollectionChange.Add(action);

    public void UnbindOnCollectionChange(Action<IReadOnlyList<T>> action) => onCollectionChange.Remove(action);

    public void Bind(Action<IReadOnlyList<T>> action) => base.Bind(action);

    public void Bind(Action<IReadOnlyList<T>> action, bool invokeOnStart) => base.Bind(action, invokeOnStart);

    public void Unbind(Action<IReadOnlyList<T>> action) => base.Unbind(action);

    public IEnumerator<T> GetEnumerator() => Value.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private void ReportRemoved(T item)
    {
        onItemRemoved.Notify(item);
        onCollectionChange.Notify(this);
    }

    private void DeleteDropped()
    {
        CurrentValue.RemoveRange(0, dropped);
        dropped = 0;
    }
}
