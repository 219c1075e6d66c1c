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
    /// that is added and removed while the view is hidden causes neither call.
    /// </summary>
    /// <remarks>
    /// A window that has never been opened therefore stores only the current items, not every change since the start of the game.
    /// </remarks>
    protected void BindItems<T>(IReadOnlyModelItemList<T> items, Action<T> add, Action<T> remove)
    {
        BindToAddItem(items, item => collectionChanges.Add(((add, item), () => add(item))), cached: false);
        BindToRemoveItem(items, item => NotifyRemoval((add, item), () => remove(item)), cached: false);
    }

    /// <summary>
    /// Calls <paramref name="add"/> for current and future entries of a dictionary, and <paramref name="remove"/> when they are removed.
    /// </summary>
    protected void BindItems<TKey, TValue>(
        IReadOnlyModelItemDictionary<TKey, TValue> entries, Action<TKey, TValue> add, Action<TKey> remove)
    {
        BindToAddItem(entries, entry => collectionChanges.Add(((add, entry.Key), () => add(entry.Key, entry.Value))), cached: false);
        BindToRemoveItem(entries, entry => NotifyRemoval((add, entry.Key), () => remove(entry.Key)), cached: false);
    }

    /// <summary>
    /// Notifies the view that an item was removed. If the view has not been notified yet that this item was added, cancels that earlier
    /// notification and sends none.
    /// </summary>
    private void NotifyRemoval(object addedItem, Action notify)
    {
        int pending = collectionChanges.FindIndex(change => addedItem.Equals(change.AddedItem));
        if (pending >= 0) collectionChanges.RemoveAt(pending);
        else collectionChanges.Add((null, notify));
    }
}
