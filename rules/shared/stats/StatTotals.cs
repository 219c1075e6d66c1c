using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>The sum of all stats in one collection of providers, by their type.</summary>
[InlineArray((int)StatType.StunResist + 1)]
internal struct StatTotals
{
    private decimal first;

    /// <summary>Calculates the sums. Without a collection, all sums are 0.</summary>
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
