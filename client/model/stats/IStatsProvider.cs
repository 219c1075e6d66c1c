namespace Brassfold.Cinderlot.Model.Stats;

/// <summary>An object with stats, such as a creature, a weapon or a talisman.</summary>
public interface IStatsProvider : Shared.Stats.IStatsProvider<IReadOnlyStat>;

/// <summary>A group of slots whose items have stats.</summary>
public interface IStatsProvidersHolder : Shared.Stats.IStatsProvidersHolder<IReadOnlyStat>;
