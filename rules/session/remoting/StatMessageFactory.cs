using System.Collections.Concurrent;

namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>Turns stats and their preview ranges into messages.</summary>
public static class StatMessageFactory
{
    // Items and heroes repeat the same few whole numbers thousands of times. The server only sends these, so all sessions share them.
    private static readonly ConcurrentDictionary<(StatType Type, decimal Value), Msg.Stat> WholeStats = [];

    public static Msg.Stat Create(StatType type, decimal value) => value.Scale == 0 && decimal.IsPositive(value)
        ? WholeStats.GetOrAdd((type, value), stat => new Msg.Stat((int)stat.Type, stat.Value))
        : new Msg.Stat((int)type, value);

    public static IEnumerable<Msg.Stat> Create(IReadOnlyDictionary<StatType, IReadOnlyStat> stats) =>
        stats.Select(stat => Create(stat.Key, stat.Value.Value));

    /// <summary>The ranges in whole numbers, cut toward zero.</summary>
    public static Msg.StatsIntervalsResponse Create(ItemFactory.StatsIntervals intervals) =>
        new(intervals.Stats.Select(range => new Msg.StatIntervalResponse((int)range.Stat, (int)range.Min, (int)range.Max)),
            intervals.Random.Select(Create));

    public static Msg.IntervalResponse Create(ItemFactory.Interval range) => new((int)range.Min, (int)range.Max);
}
