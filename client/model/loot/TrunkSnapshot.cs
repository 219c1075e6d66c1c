using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.LootSync;

/// <summary>
/// The contents of a trunk at one moment, in the form that the server requires: stacks by their keys, other items by their IDs.
/// </summary>
internal sealed class TrunkSnapshot(IReadOnlyList<IItem> items)
{
    private readonly Dictionary<string, int> stacks =
        items.OfType<IStackableItem>().AggregateBy(stack => stack.Key, 0, (sum, stack) => sum + stack.Count.Value).ToDictionary();

    public IReadOnlyList<ulong> Ids { get; } = [.. items.Where(item => item is not IStackableItem).Select(item => item.Id)];

    /// <summary>Returns the new count for each key whose count has changed. A count of 0 means that the stack is gone.</summary>
    public Dictionary<string, int> StacksChangedSince(TrunkSnapshot start) => stacks.Keys
        .Union(start.stacks.Keys)
        .Where(key => stacks.GetValueOrDefault(key) != start.stacks.GetValueOrDefault(key))
        .ToDictionary(key => key, key => stacks.GetValueOrDefault(key));
}
