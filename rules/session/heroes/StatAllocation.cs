namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Decides which stat gets a hero's next point, so that he grows by chance yet keeps the build of his kind.</summary>
/// <param name="shares">The share of all points that each stat should have.</param>
/// <param name="points">All points that the hero has earned.</param>
/// <param name="deviation">By what part of its due a stat may be off and still count as normal.</param>
public sealed class StatAllocation(IReadOnlyDictionary<StatType, decimal> shares, decimal points, decimal deviation)
{
    private enum Standing
    {
        BelowNormal,
        WithinNormalLimits,
        AboveNormal,
    }

    public StatType Choose(IReadOnlyDictionary<StatType, IReadOnlyStat> stats, Random random)
    {
        IEnumerable<IReadOnlyStat> neediest =
            stats.Values.Where(stat => shares.ContainsKey(stat.Type)).GroupBy(StandingOf).OrderBy(group => group.Key).First();
        return neediest.Select(stat => (stat.Type, Draw: random.Next(0, 100))).OrderBy(lot => lot.Draw).First().Type;
    }

    private Standing StandingOf(IReadOnlyStat stat)
    {
        decimal median = points * shares[stat.Type];
        decimal spread = Math.Abs(median * deviation);
        if (stat.Value < median - spread) return Standing.BelowNormal;
        return stat.Value <= median + spread ? Standing.WithinNormalLimits : Standing.AboveNormal;
    }
}
