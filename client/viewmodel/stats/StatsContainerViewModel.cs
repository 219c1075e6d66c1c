using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.ViewModel.Stats;

public interface IStatsContainerViewModel
{
    IReadOnlyModelItemList<IStatBaseViewModel> Stats { get; }
}

public interface IStatViewModelsProvider
{
    IStatsContainerViewModel StatContainerViewModel { get; }
}

/// <summary>Contains the stats of an item or a hero as rows.</summary>
public sealed class StatsContainerViewModel<T> : BaseBindable, IStatsContainerViewModel where T : class, IStatBaseViewModel
{
    private readonly IEnumerable<IReadOnlyStat> source;
    private readonly Func<IReadOnlyStat, T> statConstructor;

    public StatsContainerViewModel(IEnumerable<IReadOnlyStat> stats, Func<IReadOnlyStat, T> statConstructor)
    {
        source = stats;
        this.statConstructor = statConstructor;
        UpdateStats();
    }

    public StatsContainerViewModel(IStatsProvider provider, Func<IReadOnlyStat, T> statConstructor)
        : this(provider.Stats.Values, statConstructor)
    {
        provider.OnStatAdded += OnStatsChanged;
        provider.OnStatRemoved += OnStatsChanged;
        OnUnbind(() =>
        {
            provider.OnStatAdded -= OnStatsChanged;
            provider.OnStatRemoved -= OnStatsChanged;
        });
    }

    public ModelItemList<T> Stats { get; } = [];

    IReadOnlyModelItemList<IStatBaseViewModel> IStatsContainerViewModel.Stats => Stats;

    public void UpdateStats() => Stats.Set([.. source.Select(statConstructor)]);

    private void OnStatsChanged(StatType type, IReadOnlyStat stat) => UpdateStats();
}
