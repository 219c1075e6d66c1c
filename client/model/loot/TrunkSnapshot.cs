using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.LootSync;

/// <summary>What a trunk held at one moment, in the server's terms: stacks by their keys, single items by their ids.</summary>
internal sealed class TrunkSnapshot(IReadOnlyList<IItem> items)
{
    private readonly Dictionary<string, int> stacks =
        items.OfType<IStackableItem>().AggregateBy(stack => stack.Key, 0, (sum, stack) => sum + stack.Count.Value).ToDictionary();

    public IReadOnlyList<ulong> Ids { get; } = [.. items.Where(item => item is not IStackableItem).Select(item => item.Id)];

    /// <summary>The new count of each key whose count differs; 0 for one that is gone.</summary>
    public Dictionary<string, int> StacksChangedSince(TrunkSnapshot start) => stacks.Keys
        .Union(start.stacks.Keys)
        .Where(key => stacks.GetValueOrDefault(key) != start.stacks.GetValueOrDefault(key))
        .ToDictionary(key => key, key => stacks.GetValueOrDefault(key));
}
