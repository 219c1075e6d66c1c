namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>A changing set of stat providers, such as the items that a hero wears.</summary>
public interface IStatsProvidersHolder<T>
{
    event Action<IStatsProvider<T>>? OnStatsProviderAdded;

    event Action<IStatsProvider<T>>? OnStatsProviderRemoved;

    IEnumerable<IStatsProvider<T>> StatsProviders { get; }
}

/// <summary>A holder of providers of plain stats.</summary>
public interface IStatsProvidersHolder : IStatsProvidersHolder<IReadOnlyStat>;
