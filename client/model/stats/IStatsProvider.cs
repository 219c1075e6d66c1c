namespace Brassfold.Cinderlot.Model.Stats;

/// <summary>Something that has stats: a creature, a weapon, a talisman.</summary>
public interface IStatsProvider : Shared.Stats.IStatsProvider<IReadOnlyStat>;

/// <summary>Slots whose items have stats.</summary>
public interface IStatsProvidersHolder : Shared.Stats.IStatsProvidersHolder<IReadOnlyStat>;
