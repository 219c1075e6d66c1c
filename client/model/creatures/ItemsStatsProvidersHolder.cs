/*
 * Translates changes in an observable dictionary of slots into events about stats providers, so
 * that a listener needs to know neither slots nor item types. The constructor subscribes to the
 * dictionary, and Dispose ends both subscriptions. In between, an added or removed entry raises
 * the matching event with the entry's value.
 */
using Brassfold.Cinderlot.Model.Stats;
using Provider = Brassfold.Cinderlot.Model.Shared.Stats.IStatsProvider<Brassfold.Cinderlot.Model.Stats.IReadOnlyStat>;

namespace Brassfold.Cinderlot.Model.Creatures.Hero;

/// <summary>Provides the stats of the items in a creature's slots to a <see cref="CreatureStatsSum"/>.</summary>
public sealed class ItemsStatsProvidersHolder<TStatsProvider> : IStatsProvidersHolder, IDisposable
    where TStatsProvider : class, IStatsProvider
{
    private readonly IReadOnlyModelItemDictionary<int, TStatsProvider> source;

    public ItemsStatsProvidersHolder(IReadOnlyModelItemDictionary<int, TStatsProvider> source)
    {
        this.source = source;
        source.BindToAddItem(ReportAdded);
        source.BindToRemoveItem(ReportRemoved);
    }

    public event Action<Provider>? OnStatsProviderAdded;

    public event Action<Provider>? OnStatsProviderRemoved;

    /// <summary>
    /// Reads the dictionary directly and keeps no copy. A listener that subscribes after items were
    /// added finds them here, because past events are not repeated.
    /// </summary>
    public IEnumerable<Provider> StatsProviders => source.Values;

    public void Dispose()
    {
        source.UnbindToAddItem(ReportAdded);
        source.UnbindToRemoveItem(ReportRemoved);
    }

    private void ReportAdded(IPair<int, TStatsProvider> slot) => OnStatsProviderAdded?.Invoke(slot.Value);

    private void ReportRemoved(IPair<int, TStatsProvider> slot) => OnStatsProviderRemoved?.Invoke(slot.Value);
}
