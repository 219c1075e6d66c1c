namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>The equipped items of a creature by their slots, from which its stats are calculated.</summary>
public class ItemsStatsProvidersHolder<TItem, TReadOnlyStat> : IStatsProvidersHolder<TReadOnlyStat>
    where TItem : class, IStatsProvider<TReadOnlyStat>
{
    private readonly Dictionary<int, TItem> items = [];

    public event Action<IStatsProvider<TReadOnlyStat>>? OnStatsProviderAdded;

    public event Action<IStatsProvider<TReadOnlyStat>>? OnStatsProviderRemoved;

    public IReadOnlyDictionary<int, TItem> Items => items;

    public IEnumerable<IStatsProvider<TReadOnlyStat>> StatsProviders => items.Values;

    public void Add(int index, TItem item)
    {
        items.Add(index, item);
        OnStatsProviderAdded?.Invoke(item);
    }

    public void Remove(int index)
    {
        if (!items.Remove(index, out TItem? item)) throw new ArgumentException("Item to delete not found");
        OnStatsProviderRemoved?.Invoke(item);
    }

    /// <summary>Removes all items, then adds the given ones.</summary>
    public void Set(IEnumerable<KeyValuePair<int, TItem>> items)
    {
        // Copies the new items before clearing, because they may be a query on the current ones.
        KeyValuePair<int, TItem>[] added = [.. items];
        TItem[] removed = [.. this.items.Values];
        this.items.Clear();

        foreach (TItem item in removed)
            OnStatsProviderRemoved?.Invoke(item);
        foreach ((int index, TItem item) in added)
            Add(index, item);
    }
}
