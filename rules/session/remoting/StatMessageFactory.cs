using System.Collections.Concurrent;

namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>Converts stats and ranges of stats to messages.</summary>
public static class StatMessageFactory
{
    // The messages about stats with whole numbers. Items and heroes have the same few numbers thousands of times. The server never changes
    // these messages, so all sessions share them.
    private static readonly ConcurrentDictionary<(StatType Type, decimal Value), Msg.Stat> WholeStats = [];

    public static Msg.Stat Create(StatType type, decimal value) => value.Scale == 0 && decimal.IsPositive(value)
        ? WholeStats.GetOrAdd((type, value), stat => new Msg.Stat((int)stat.Type, stat.Value))
        : new Msg.Stat((int)type, value);

    public static IEnumerable<Msg.Stat> Create(IReadOnlyDictionary<StatType, IReadOnlyStat> stats) =>
        stats.Select(stat => Create(stat.Key, stat.Value.Value));

    /// <summary>Converts ranges to messages. The limits are truncated to whole numbers.</summary>
    public static Msg.StatsIntervalsResponse Create(ItemFactory.StatsIntervals intervals) =>
        new(intervals.Stats.Select(range => new Msg.StatIntervalResponse((int)range.Stat, (int)range.Min, (int)range.Max)),
            intervals.Random.Select(Create));

    public static Msg.IntervalResponse Create(ItemFactory.Interval range) => new((int)range.Min, (int)range.Max);
}
