namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>A collection of stats, which are found by their type.</summary>
public interface IStatsHolder<out TReadOnlyStat>
{
    TReadOnlyStat this[StatType statType] { get; }
}
