using static Brassfold.Cinderlot.Lib.Model.ItemFactory;

namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>
/// Replaces the fixed stats of old equipment by the strongest possible of the given stat bonuses (affixes), beginning with the largest
/// stats.
/// </summary>
internal sealed class AffixFitter(IEnumerable<FAffixInterval> affixes)
{
    // The affixes of each stat, from the strongest to the weakest.
    private readonly ILookup<StatType, FAffixInterval> candidates =
        affixes.OrderByDescending(affix => affix.Affix.BonusAmount).ToLookup(affix => affix.StatType);

    /// <summary>
    /// Converts the given stats to affixes and subtracts the converted values. If the maximum number of affixes is reached, the rest of the
    /// stats stays in the list.
    /// </summary>
    public List<(FAffixInterval Affix, decimal Roll)> Fit(List<StatInfo> stats, int limit)
    {
        List<(FAffixInterval Affix, decimal Roll)> fitted = [];

        // If a stat is too high for any single affix, it gets its strongest affix with the maximum value, and the rest of the stat is
        // converted later. Each pass does this for all such stats, so the result can contain more affixes than the limit.
        while (fitted.Count < limit && LargestFirst(stats).Where(ExceedsEveryAffix).ToArray() is [_, ..] excessive)
            fitted.AddRange(excessive.Select(stat => TakeWhole(candidates[stat.StatType].First(), stat)));

        while (fitted.Count < limit && stats.Count > 0)
        {
            foreach (StatInfo stat in LargestFirst(stats).TakeWhile(_ => fitted.Count < limit))
            {
                if (TakeNext(stat) is { } next) fitted.Add(next);
            }

            stats.RemoveAll(stat => stat.Value == 0);
        }

        return fitted;
    }

    private static StatInfo[] LargestFirst(List<StatInfo> stats) => [.. stats.OrderByDescending(stat => stat.Value)];

    private static (FAffixInterval, decimal) TakeWhole(FAffixInterval affix, StatInfo stat)
    {
        stat.Value -= affix.Max;
        return (affix, 1);
    }

    private bool ExceedsEveryAffix(StatInfo stat) => stat.Value > candidates[stat.StatType].FirstOrDefault()?.Max;

    private (FAffixInterval, decimal)? TakeNext(StatInfo stat)
    {
        decimal value = stat.Value;
        FAffixInterval? containing = candidates[stat.StatType].FirstOrDefault(affix => affix.IsContain(value));
        FAffixInterval? below = candidates[stat.StatType].FirstOrDefault(affix => affix.Min <= value);
        if (containing is null && below is not null) return TakeWhole(below, stat);

        // Nothing of the stat remains: either an affix can have exactly this value, or the stat has no affix that is small enough, and the
        // value is lost.
        stat.Value = 0;
        return containing is null ? null : (containing, EquipmentReroll.RollOf(containing.Interval, value));
    }
}
