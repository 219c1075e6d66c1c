namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>
/// Selects the stat that gets a hero's next point. The choice is random, but stats that are too far below their expected value come
/// first, and those that are too far above it come last.
/// </summary>
/// <param name="shares">The share of all points that each stat should have.</param>
/// <param name="points">All points that the hero has earned.</param>
/// <param name="deviation">How much a stat may differ from its expected value, as a fraction of this value.</param>
public sealed class StatAllocation(IReadOnlyDictionary<StatType, decimal> shares, decimal points, decimal deviation)
{
    private enum Level
    {
        BelowNormal,
        WithinNormalLimits,
        AboveNormal,
    }

    public StatType Choose(IReadOnlyDictionary<StatType, IReadOnlyStat> stats, Random random)
    {
        IEnumerable<IReadOnlyStat> candidates =
            stats.Values.Where(stat => shares.ContainsKey(stat.Type)).GroupBy(GetLevel).OrderBy(group => group.Key).First();
        return candidates.Select(stat => (stat.Type, Draw: random.Next(0, 100))).OrderBy(stat => stat.Draw).First().Type;
    }

    private Level GetLevel(IReadOnlyStat stat)
    {
        decimal expected = points * shares[stat.Type];
        decimal spread = Math.Abs(expected * deviation);
        if (stat.Value < expected - spread) return Level.BelowNormal;
        return stat.Value <= expected + spread ? Level.WithinNormalLimits : Level.AboveNormal;
    }
}
