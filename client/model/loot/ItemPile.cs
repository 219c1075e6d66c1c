using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.LootSync;

/// <summary>
/// A collection of items, from which single items of a stack can be moved. Its stacks are copies, because the original items must not
/// change until the server has confirmed the move.
/// </summary>
internal sealed class ItemPile
{
    private readonly ModelItemList<IItem> items = [];

    public IReadOnlyModelItemList<IItem> Items => items;

    public int Weight => items.Sum(item => item.Weight * item.Units);

    /// <summary>
    /// Replaces the items. If the pile already contains the same ones, it keeps its objects. Views would otherwise show them as new.
    /// </summary>
    public void Set(IEnumerable<IItem> source)
    {
        IItem[] actual = [.. source];
        if (Describe(actual).SequenceEqual(Describe(items))) return;

        items.Set([.. actual.Select(item => item is StackableItem stack ? stack.CopyWithCount(stack.Count.Value) : item)]);
    }

    public IItem? Find(ulong id) => items.Value.Find(item => item.Id == id);

    public IItem TakeOne(IItem item)
    {
        if (item is StackableItem { Count.Value: > 1 } stack)
        {
            stack.SetCount(stack.Count.Value - 1);
            return stack.CopyWithCount(1);
        }

        items.Remove(item);
        return item;
    }

    public void Put(IItem unit)
    {
        if (items.OfType<StackableItem>().FirstOrDefault(item => item.Key == unit.Key) is { } stack) stack.SetCount(stack.Count.Value + 1);
        else items.Add(unit);
    }

    // The id of a stack is ignored, because a moved stack keeps its old id until the server sends the new one.
    private static IEnumerable<(string Key, ulong Id, int Units)> Describe(IEnumerable<IItem> items) =>
        items.Select(item => (item.Key, item is StackableItem ? 0 : item.Id, item.Units)).Order();
}
