using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>What the providers of one holder add up to, by stat type.</summary>
[InlineArray((int)StatType.StunResist + 1)]
internal struct StatTotals
{
    private decimal first;

    /// <summary>Sums a holder in one pass; an absent holder gives zeros.</summary>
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
