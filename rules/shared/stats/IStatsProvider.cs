namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>A source of a creature's stats, such as the creature itself, an item or a buff.</summary>
public interface IStatsProvider<T>
{
    event Action<StatType, T>? OnStatAdded;

    event Action<StatType, T>? OnStatRemoved;

    IReadOnlyDictionary<StatType, T> Stats { get; }
}
