namespace Brassfold.Cinderlot.Lib.Model;

public sealed partial class ItemFactory
{
    /// <summary>A range of values in a preview. The preview does not name the stat, because the stat is random, too.</summary>
    public record Interval(decimal Min, decimal Max);

    /// <summary>A range of values of one stat in a preview.</summary>
    public sealed record StatInterval(StatType Stat, decimal Min, decimal Max) : Interval(Min, Max);

    /// <summary>The possible stats of an item, for a preview.</summary>
    public sealed class StatsIntervals(IEnumerable<StatInterval> stats, IEnumerable<Interval>? random = null)
    {
        private readonly List<StatInterval> stats = [.. stats];
        private readonly List<Interval> random = [.. random ?? []];

        public IReadOnlyList<StatInterval> Stats => stats;

        public IReadOnlyList<Interval> Random => random;

        public void SumInterval(StatsIntervals other)
        {
            foreach (StatInterval added in other.stats)
            {
                int own = stats.FindIndex(held => held.Stat == added.Stat);
                if (own < 0) stats.Add(added);
                else stats[own] = new StatInterval(added.Stat, stats[own].Min + added.Min, stats[own].Max + added.Max);
            }

            random.AddRange(other.random);
        }
    }
}
