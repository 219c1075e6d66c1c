namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>Stats that are looked up by their type.</summary>
public interface IStatsHolder<out TReadOnlyStat>
{
    TReadOnlyStat this[StatType statType] { get; }
}
