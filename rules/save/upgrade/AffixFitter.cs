using static Brassfold.Cinderlot.Lib.Model.ItemFactory;

namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>Covers flat stats with as few of the given affixes as it can, the largest values first.</summary>
internal sealed class AffixFitter(IEnumerable<FAffixInterval> affixes)
{
    // For every stat, from the strongest affix to the weakest.
    private readonly ILookup<StatType, FAffixInterval> candidates =
        affixes.OrderByDescending(affix => affix.Affix.BonusAmount).ToLookup(affix => affix.StatType);

    /// <summary>Uses the stats up. What the limit leaves uncovered stays in them.</summary>
    public List<(FAffixInterval Affix, decimal Roll)> Fit(List<StatInfo> stats, int limit)
    {
        List<(FAffixInterval Affix, decimal Roll)> fitted = [];

        // A stat that no single affix reaches takes the strongest at its best. Such a pass is never cut short, even by the limit.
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

        // Either it fits, or it is too small for any affix and is given up.
        stat.Value = 0;
        return containing is null ? null : (containing, EquipmentReroll.RollOf(containing.Interval, value));
    }
}
