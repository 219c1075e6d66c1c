/*
 * Creates stats and stat ranges and gives them their group. Groups is an alias for the shared
 * tables, needed because the plain name StatFactory means the nested class here.
 */
using Brassfold.Cinderlot.Model.Stats;
using Groups = Brassfold.Cinderlot.Model.Shared.Stats.StatFactory;

namespace Brassfold.Cinderlot.Model.Client;

public sealed partial class ClientSession
{
    /// <summary>
    /// Converts messages about stats. They do not contain the group of a stat, because it follows from its type and its source.
    /// </summary>
    public static class StatFactory
    {
        public static Stat Create(Msg.Stat stat) => Stats.StatFactory.Create((StatType)stat.Type, stat.Value);

        public static Stat CreateTalismanStat(Msg.Stat stat) => Stats.StatFactory.CreateTalismanStat((StatType)stat.Type, stat.Value);

        /// <summary>
        /// The group is always Nanite, whatever the stat type, so no table is consulted.
        /// </summary>
        public static Stat CreateNaniteStats(Msg.Stat stat) => new((StatType)stat.Type, StatGroup.Nanite, stat.Value);

        public static StatInterval Create(Msg.StatIntervalResponse range) =>
            new((StatType)range.Stat, Groups.StatsGroup[(StatType)range.Stat], range.Min, range.Max);

        /// <summary>
        /// Uses the talisman table, so the same stat type can belong to another group than in the
        /// overload above.
        /// </summary>
        public static StatInterval CreateTalismanStat(Msg.TalismanStatIntervalResponse range) =>
            new((StatType)range.Stat, Groups.TalismanStatsGroup[(StatType)range.Stat], range.Min, range.Max);

        /// <summary>
        /// A random range has no stat type, and therefore no group.
        /// </summary>
        public static RandomStatInterval Create(Msg.IntervalResponse range) => new(range.Min, range.Max);

        /// <summary>
        /// Fixed ranges come first and random ones follow: two fixed and one random give a list of
        /// three.
        /// </summary>
        public static IReadOnlyList<IReadOnlyStatIntervalBase> Create(Msg.StatsIntervalsResponse ranges) =>
            [.. ranges.Stats.Select(Create), .. ranges.RandomStats.Select(Create)];
    }
}
