namespace Brassfold.Common.View.Bindings;

public abstract partial class BaseBindableBehaviour
{
    /// <summary>Makes a view for each item of a list, those already there included, and destroys it when its item goes.</summary>
    /// <returns>The views that stand at the moment, in the order in which they were made.</returns>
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

    /// <summary>Follows the items of a list, those already there included. One that goes before the view is seen is never added.</summary>
    /// <remarks>So a window that nobody opens has only the present items waiting for it, not every change since the start.</remarks>
    protected void BindItems<T>(IReadOnlyModelItemList<T> items, Action<T> add, Action<T> remove)
    {
        BindToAddItem(items, item => collectionChanges.Add(((add, item), () => add(item))), cached: false);
        BindToRemoveItem(items, item => Leave((add, item), () => remove(item)), cached: false);
    }

    /// <summary>The same for the entries of a dictionary.</summary>
    protected void BindItems<TKey, TValue>(
        IReadOnlyModelItemDictionary<TKey, TValue> entries, Action<TKey, TValue> add, Action<TKey> remove)
    {
        BindToAddItem(entries, entry => collectionChanges.Add(((add, entry.Key), () => add(entry.Key, entry.Value))), cached: false);
        BindToRemoveItem(entries, entry => Leave((add, entry.Key), () => remove(entry.Key)), cached: false);
    }

    /// <summary>Takes back an arrival that is still waiting, or else tells that the item is gone.</summary>
    private void Leave(object arrival, Action deliver)
    {
        int unseen = collectionChanges.FindIndex(change => arrival.Equals(change.Arrival));
        if (unseen >= 0) collectionChanges.RemoveAt(unseen);
        else collectionChanges.Add((null, deliver));
    }
}
