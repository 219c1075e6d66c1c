using System.Collections.Immutable;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A stat of an item as a plain number, without events.</summary>
public readonly record struct StatValue(StatType Type, decimal Value)
{
    public static ImmutableArray<StatValue> ListOf(IReadOnlyDictionary<StatType, decimal> stats) =>
        [.. stats.Select(stat => new StatValue(stat.Key, stat.Value))];
}
