namespace Brassfold.Common.View.Bindings;

public abstract partial class BaseBindableBehaviour
{
    /// <summary>Creates a view for each current and future item of a list, and destroys it when the item is removed.</summary>
    /// <returns>The current views, in the order of their creation.</returns>
    protected IReadOnlyDictionary<TItem, TView> BindViews<TItem, TView>(
        IReadOnlyModelItemList<TItem> items, Func<TItem, TView> create, bool cached = true)
        where TItem : notnull where TView : Component
    {
        OrderedDictionary<TItem, TView> views = [];
        if (cached)
        {
            BindItems(items, Add, Remove);
        }
        else
        {
            BindToAddItem(items, Add, cached: false);
            BindToRemoveItem(items, Remove, cached: false);
        }

        return views;

        void Add(TItem item) => views[item] = create(item);

        void Remove(TItem item)
        {
            if (views.Remove(item, out TView? view)) view.Owner.Destroy();
        }
    }

    /// <summary>
    /// Calls <paramref name="add"/> for current and future items of a list, and <paramref name="remove"/> when they are removed. An item
    /// that is removed before the view is visible causes neither call.
    /// </summary>
    /// <remarks>If a window is never opened, only the current items are waiting for it, not every change since the start.</remarks>
    protected void BindItems<T>(IReadOnlyModelItemList<T> items, Action<T> add, Action<T> remove)
    {
        BindToAddItem(items, item => collectionChanges.Add(((add, item), () => add(item))), cached: false);
        BindToRemoveItem(items, item => NotifyRemoval((add, item), () => remove(item)), cached: false);
    }

    /// <summary>Binds the entries of a dictionary, in the same way as the items of a list.</summary>
    protected void BindItems<TKey, TValue>(
        IReadOnlyModelItemDictionary<TKey, TValue> entries, Action<TKey, TValue> add, Action<TKey> remove)
    {
        BindToAddItem(entries, entry => collectionChanges.Add(((add, entry.Key), () => add(entry.Key, entry.Value))), cached: false);
        BindToRemoveItem(entries, entry => NotifyRemoval((add, entry.Key), () => remove(entry.Key)), cached: false);
    }

    /// <summary>Cancels the call for an added item if it is still waiting. Otherwise, adds the call for the removed item.</summary>
    private void NotifyRemoval(object addedItem, Action notify)
    {
        int pending = collectionChanges.FindIndex(change => addedItem.Equals(change.AddedItem));
        if (pending >= 0) collectionChanges.RemoveAt(pending);
        else collectionChanges.Add((null, notify));
    }
}
