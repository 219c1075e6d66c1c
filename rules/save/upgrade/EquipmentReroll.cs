using static Brassfold.Cinderlot.Lib.Model.ItemFactory;

namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>
/// Replaces the fixed stats of old equipment by random values that result in approximately the same stats with the current tables.
/// </summary>
/// <remarks>
/// If no random values match, the item becomes a reliquary, which keeps its fixed stats. Unique items never become reliquaries.
/// </remarks>
internal sealed class EquipmentReroll(IStuff stuff, int blacksmithLevel)
{
    private const decimal ReliquaryThreshold = 0.1m;
    private const int RollDigits = 20;

    // The tolerance for comparing calculated stats, because dividing and multiplying a value can change its last digits.
    private const decimal RoundingError = 0.000001m;

    private readonly decimal deviation = stuff.GlobalVariables.Random.AffixDeviation;
    private readonly IReadOnlyList<BlacksmithDataTable> bonuses = GetBlacksmithRows(stuff, blacksmithLevel);
    private readonly Dictionary<RarityEnum, AffixFitter> fitters = [];

    /// <summary>
    /// Returns the random value between 0 and 1 with which a stat gets the value closest to the given one. For a range with only one value,
    /// this is 0.
    /// </summary>
    /// <remarks>Rounds up, because items round their stats down: a stat of 12.999... would lose a point.</remarks>
    public static decimal RollOf(FStatInterval range, decimal value) =>
        range.Min == range.Max ? 0 : Math.Round(Mathf.Clamp(range.GetRoll(value), 0, 1), RollDigits, MidpointRounding.ToPositiveInfinity);

    /// <summary>Replaces the item's fixed stats by random values.</summary>
    public void ConvertAffixes(Save.V16.Item item)
    {
        item.BSLevel = blacksmithLevel;
        List<StatInfo> stats = [.. item.Stats.Select(stat => new StatInfo((StatType)stat.Type, stat.Value))];
        if (item.IsUnique) ConvertUniqItem(item, stats);
        else ConvertCommonItem(item, stats);

        if (!item.IsReliquary) item.Stats.Clear();
    }

    private static Save.V16.StatRoll BaseStat(FStatInterval range, decimal roll) => new((int)range.StatType, roll);

    // Covers as much of a stat as possible with the item's base stat, and returns the random value of this base stat. The affixes cover the
    // rest.
    private static decimal TakeBaseStat(FStatInterval range, List<StatInfo> stats)
    {
        if (stats.Find(stat => stat.StatType == range.StatType) is not { } stat) return 0;

        if (stat.Value > range.Max)
        {
            stat.Value -= range.Max;
            return 1;
        }

        stats.Remove(stat);
        return RollOf(range, stat.Value);
    }

    // Distributes each stat among the affixes that the tables define for the unique item.
    private void ConvertUniqItem(Save.V16.Item item, List<StatInfo> stats)
    {
        IEnumerable<EquipmentAffix> affixes =
            stuff.Get<StuffEquipUniqueStats>().WithKey(item.Key).Select(row => stuff.Get<EquipmentAffix>().Row(row.Affix));
        foreach (IGrouping<StatType, EquipmentAffix> group in affixes.GroupBy(affix => affix.BonusType))
        {
            decimal total = group.Sum(affix => affix.BonusAmount);
            foreach (EquipmentAffix affix in group)
            {
                decimal? share = total == 0 ? null : ValueOf(group.Key) * (affix.BonusAmount / total);
                item.Affixes.Add(new Save.V16.Affix { AffixId = affix.Id, Roll = Roll(RangeOf(affix.BonusAmount, group.Key), share) });
            }
        }

        if (stuff.Get<StuffEquipUniqueKeys>().Find(item.Key) is { } row)
        {
            FStatInterval power = RangeOf(row.Power, StatType.FirePower);
            item.BaseStats.Add(BaseStat(power, Roll(power, ValueOf(StatType.FirePower))));
        }

        decimal? ValueOf(StatType type) => stats.Find(stat => stat.StatType == type)?.Value;

        static decimal Roll(FStatInterval range, decimal? value) => value is null ? 0 : RollOf(range, value.Value);
    }

    private void ConvertCommonItem(Save.V16.Item item, List<StatInfo> stats)
    {
        var rarity = (RarityEnum)item.Rarity;
        decimal statSum = stats.Sum(stat => stat.Value);
        Dictionary<StatType, decimal> errors =
            stats.GroupBy(stat => stat.StatType).ToDictionary(same => same.Key, same => same.Sum(stat => stat.Value));

        (FStatInterval Range, decimal Roll)[] baseRolls =
            [.. BaseRanges(item.Key, rarity).Select(range => (range, TakeBaseStat(range, stats)))];
        List<(FAffixInterval Affix, decimal Roll)> affixRolls = FitterFor(rarity).Fit(stats, AffixLimit(item.Key, rarity));

        foreach ((FStatInterval range, decimal roll) in baseRolls.Concat(affixRolls.Select(fitted => (fitted.Affix.Interval, fitted.Roll))))
            errors[range.StatType] = errors.GetValueOrDefault(range.StatType) - range.GetValue(roll);

        // Keeps the fixed stats if the new stats differ too much. Critical chance is a small but important number, so it must match
        // exactly.
        item.IsReliquary = errors.Values.Sum(Math.Abs) > ReliquaryThreshold * Math.Abs(statSum)
            || Math.Abs(errors.GetValueOrDefault(StatType.Critical)) >= RoundingError;
        if (item.IsReliquary) return;

        item.BaseStats.Add(baseRolls.Select(fitted => BaseStat(fitted.Range, fitted.Roll)));
        item.Affixes.Add(affixRolls.Select(fitted => new Save.V16.Affix(fitted.Affix.Affix.Id, fitted.Roll, sourceId: -1)));

        static int AffixLimit(string key, RarityEnum rarity) =>
            (rarity >= RarityEnum.Rare ? 3 : 2) * (key.EndsWith("_common", StringComparison.Ordinal) ? 1 : 2);
    }

    private IEnumerable<FStatInterval> BaseRanges(string key, RarityEnum rarity) =>
        from row in stuff.Get<EquipmentCommonBaseBonuses>().WithKey(key)
        where row.EquipmentRarity == rarity && row.BonusType == EquipmentBonusType.CharacterStat
        select RangeOf(row.BonusAmount, Enum.Parse<StatType>(row.BonusKey, ignoreCase: true));

    private FStatInterval RangeOf(decimal amount, StatType type) => new(amount, type, deviation, bonuses);

    private AffixFitter FitterFor(RarityEnum rarity)
    {
        if (fitters.TryGetValue(rarity, out AffixFitter? fitter)) return fitter;

        IEnumerable<FAffixInterval> all = stuff.Get<EquipmentAffix>().Select(row => new FAffixInterval(row, bonuses, deviation));
        return fitters[rarity] = new AffixFitter(all.Where(affix => affix.Rarity <= rarity));
    }
}
