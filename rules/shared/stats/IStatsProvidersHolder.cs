namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>A collection of stat providers that can change, such as a hero's equipment.</summary>
public interface IStatsProvidersHolder<T>
{
    event Action<IStatsProvider<T>>? OnStatsProviderAdded;

    event Action<IStatsProvider<T>>? OnStatsProviderRemoved;

    IEnumerable<IStatsProvider<T>> StatsProviders { get; }
}

/// <summary>A collection of stat providers whose stats can only be read.</summary>
public interface IStatsProvidersHolder : IStatsProvidersHolder<IReadOnlyStat>;
