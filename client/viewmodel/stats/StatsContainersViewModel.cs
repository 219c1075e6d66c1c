using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.ViewModel.Stats;

/// <summary>Contains the total stats of either the equipment or the talismans of a hero, with one row for each type of stat.</summary>
public sealed class StatsContainersViewModel<T> : IStatsContainerViewModel, IDisposable where T : class, IStatBaseViewModel
{
    private readonly IStatsProvidersHolder holder;
    private readonly Func<StatType, StatGroup, decimal, T> statConstructor;
    private readonly Model.Shared.Stats.StatsWatcher<IReadOnlyStat> watcher;

    public StatsContainersViewModel(IStatsProvidersHolder holder, Func<StatType, StatGroup, decimal, T> statConstructor)
    {
        this.holder = holder;
        this.statConstructor = statConstructor;
        watcher = new(UpdateStats);
        watcher.Watch(holder);
        UpdateStats();
    }

    public ModelItemList<T> Stats { get; } = [];

    IReadOnlyModelItemList<IStatBaseViewModel> IStatsContainerViewModel.Stats => Stats;

    public void UpdateStats() => Stats.Set(
    [
        .. from provider in holder.StatsProviders
           from stat in provider.Stats.Values
           group stat by stat.Type into sameType
           select statConstructor(sameType.Key, sameType.First().Group, sameType.Sum(stat => stat.Value.Value)),
    ]);

    public void Dispose() => watcher.Forget(holder);
}
