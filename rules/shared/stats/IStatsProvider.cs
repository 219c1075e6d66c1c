namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>Something that brings stats to a creature: its body, an item, a buff.</summary>
public interface IStatsProvider<T>
{
    event Action<StatType, T>? OnStatAdded;

    event Action<StatType, T>? OnStatRemoved;

    IReadOnlyDictionary<StatType, T> Stats { get; }
}
