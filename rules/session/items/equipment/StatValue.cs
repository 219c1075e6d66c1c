using System.Collections.Immutable;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>One stat of a piece of equipment as a plain number, which nobody can watch.</summary>
public readonly record struct StatValue(StatType Type, decimal Value)
{
    public static ImmutableArray<StatValue> ListOf(IReadOnlyDictionary<StatType, decimal> stats) =>
        [.. stats.Select(stat => new StatValue(stat.Key, stat.Value))];
}
