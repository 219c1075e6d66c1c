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
        BindToAddItem(items, item => views[item] = create(item), cached: cached);
        BindToRemoveItem(items, Remove, cached);
        return views;

        void Remove(TItem item)
        {
            if (views.Remove(item, out TView? view)) view.Owner.Destroy();
        }
    }
}
