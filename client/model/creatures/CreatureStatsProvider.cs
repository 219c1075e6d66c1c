/*
 * Mirrors an observable dictionary of stats as a plain one with read-only values. The constructor
 * copies the present entries and then follows additions and removals until Dispose unbinds it. The
 * stat objects are shared with the source, so a new value inside a stat shows here without an
 * event.
 */
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Creatures.Hero;

/// <summary>Provides the observable base stats of a creature to a <see cref="CreatureStatsSum"/>.</summary>
public sealed class CreatureStatsProvider : IStatsProvider, IDisposable
{
    private readonly IReadOnlyModelItemDictionary<StatType, IStat> source;
    private readonly Dictionary<StatType, IReadOnlyStat> dictionary;

    public CreatureStatsProvider(IReadOnlyModelItemDictionary<StatType, IStat> source)
    {
        this.source = source;
        dictionary = source.ToDictionary(entry => entry.Key, IReadOnlyStat (entry) => entry.Value);
        source.BindToAddItem(Add);
        source.BindToRemoveItem(Remove);
    }

    public event Action<StatType, IReadOnlyStat>? OnStatAdded;

    public event Action<StatType, IReadOnlyStat>? OnStatRemoved;

    public IReadOnlyDictionary<StatType, IReadOnlyStat> Stats => dictionary;

    public void Dispose()
    {
        source.UnbindToAddItem(Add);
        source.UnbindToRemoveItem(Remove);
    }

    private void Add(IPair<StatType, IStat> entry)
    {
        // The dictionary changes before the event, so handlers already see the new state in Stats.
        // A type that is still present throws here.
        dictionary.Add(entry.Key, entry.Value);
        OnStatAdded?.Invoke(entry.Key, entry.Value);
    }

    private void Remove(IPair<StatType, IStat> entry)
    {
        dictionary.Remove(entry.Key);
        OnStatRemoved?.Invoke(entry.Key, entry.Value);
    }
}
