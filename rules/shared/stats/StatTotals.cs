using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>Adds up the stats of all providers in one collection, separately for each type of stat.</summary>
[InlineArray((int)StatType.StunResist + 1)]
internal struct StatTotals
{
    private decimal first;

    /// <summary>Adds up the stats of a collection. Without a collection, all sums are 0.</summary>
    public static StatTotals Of<T>(IStatsProvidersHolder<T>? holder)
        where T : IReadOnlyStat
    {
        var totals = default(StatTotals);
        foreach (IStatsProvider<T> provider in holder?.StatsProviders ?? [])
        {
            foreach ((_, T stat) in provider.Stats)
            {
                if (stat.Type is >= StatType.None and <= StatType.StunResist) totals[(int)stat.Type] += stat.Value;
            }
        }

        return totals;
    }

    public readonly decimal Get(StatType type) => this[(int)type];
}
