using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.ViewModel.Map;

/// <summary>Calls a method immediately, and again when a matching item in a list is added, removed or changes its amount.</summary>
internal sealed class StackWatcher : BaseBindable
{
    private readonly HashSet<IItem> watched = new(ReferenceEqualityComparer.Instance);

    public StackWatcher(IReadOnlyModelItemList<IItem> items, Predicate<string> isChosen, Action onChange)
    {
        BindToAddItem(items, item =>
        {
            if (!isChosen(item.Key) || !watched.Add(item)) return;
            (item as IStackableItem)?.Count.Bind(onChange);
            onChange();
        });
        BindToRemoveItem(items, item =>
        {
            if (!watched.Remove(item)) return;
            (item as IStackableItem)?.Count.Unbind(onChange);
            onChange();
        });
        OnUnbind(() =>
        {
            foreach (IStackableItem stack in watched.OfType<IStackableItem>()) stack.Count.Unbind(onChange);
        });
        onChange();
    }
}
