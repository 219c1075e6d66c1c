using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.LootSync;

/// <summary>Items that are moved one unit at a time. Its stacks are copies, so their owner sees nothing until the server agrees.</summary>
internal sealed class ItemPile
{
    private readonly ModelItemList<IItem> items = [];

    public IReadOnlyModelItemList<IItem> Items => items;

    public int Weight => items.Sum(item => item.Weight * item.Units);

    public void Set(IEnumerable<IItem> source) =>
        items.Set([.. source.Select(item => item is StackableItem stack ? stack.CopyWithCount(stack.Count.Value) : item)]);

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
        if (items.OfType<StackableItem>().FirstOrDefault(held => held.Key == unit.Key) is { } stack) stack.SetCount(stack.Count.Value + 1);
        else items.Add(unit);
    }
}
