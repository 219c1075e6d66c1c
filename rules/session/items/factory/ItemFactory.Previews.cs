namespace Brassfold.Cinderlot.Lib.Model;

// Calculates the possible stats of an item before it exists. A preview never shows less than 1.
public sealed partial class ItemFactory
{
    public static StatInterval GetStatIntervals(decimal value, decimal delta, StatType stat)
    {
        (decimal min, decimal max) = RandomizeInterval(new Interval(value, value), delta);
        return new StatInterval(stat, min, max);
    }

    public static Interval RandomizeInterval(Interval value, decimal delta) =>
        new(Math.Max(1, value.Min * (1 - delta)), Math.Max(1, value.Max * (1 + delta)));

    public static StatsIntervals GetStatsInterval(AffixBonuses bonuses, decimal deviation) =>
        new(bonuses.Bonuses.Select(bonus => GetStatIntervals(bonus.Value, deviation, bonus.Key)),
            bonuses.RandomStatValues.Select(range => RandomizeInterval(range, deviation)));

    /// <summary>
    /// Returns the range of each base stat of a recipe's product, from the lowest to the highest value that the unlocked rarities allow.
    /// Returns null if the product has no base stats.
    /// </summary>
    public static StatsIntervals? GetMinMaxStatsIntervals(ItemProduct product, IStuff stuff, Workshop.Workshop workshop)
    {
        ArgumentNullException.ThrowIfNull(product, "Product is null");
        IReadOnlyList<EquipmentCommonBaseBonuses> rows = stuff.Get<EquipmentCommonBaseBonuses>().WithKey(product.ItemKey);
        if (rows.Count == 0) return null;

        IEnumerable<StatInterval> widest =
            from row in rows
            where row.BonusType == EquipmentBonusType.CharacterStat
            where workshop.Rarities.GetValueOrDefault(row.EquipmentRarity) is { IsUnlocked: true }
            let range = GetStatIntervals(row.BonusAmount, stuff.GlobalVariables.Random.AffixDeviation, StatOf(row))
            group range by range.Stat into ranges
            select new StatInterval(ranges.Key, ranges.Min(range => range.Min), ranges.Max(range => range.Max));
        return WithBlacksmithBonus(new StatsIntervals(widest), workshop.Blacksmith.Level, stuff);
    }

    public static StatsIntervals GetUniqueEquipStatsInterval(string key, int blacksmithLevel, IStuff stuff)
    {
        int power = RowOf<StuffEquipUniqueKeys>(key, stuff).Power;
        decimal deviation = stuff.GlobalVariables.Random.AffixDeviation;

        StatsIntervals ranges = GetStatsInterval(GetAffixBonuses(stuff.Get<StuffEquipUniqueStats>().WithKey(key), stuff), deviation);
        if (power > 0) ranges.SumInterval(new StatsIntervals([GetStatIntervals(power, deviation, StatType.FirePower)]));
        return WithBlacksmithBonus(ranges, blacksmithLevel, stuff);
    }

    public StatsIntervals GetStatsInterval(AffixBonuses bonuses) => GetStatsInterval(bonuses, stuff.GlobalVariables.Random.AffixDeviation);

    public StatsIntervals GetCommonEquipStatsInterval(string key, IEnumerable<string> modKeys, RarityEnum rarity, int blacksmithLevel)
    {
        IEnumerable<StatInterval> baseStats =
            from bonus in EquipmentIndex.Of(stuff).BonusesOf(RowOf<EquipmentCommonTable>(key, stuff).Key, rarity).Stats
            group bonus.Amount by bonus.Stat into amounts
            select GetStatIntervals(amounts.Sum(), stuff.GlobalVariables.Random.AffixDeviation, amounts.Key);

        var ranges = new StatsIntervals(baseStats);
        foreach (string modKey in modKeys)
            ranges.SumInterval(GetStatsInterval(GetBaseModBonuses(modKey, stuff)));
        return WithBlacksmithBonus(ranges, blacksmithLevel, stuff);
    }

    /// <summary>
    /// Adds the blacksmith's bonus to the ranges. The limits are truncated, because the values of the crafted item are also truncated.
    /// </summary>
    private static StatsIntervals WithBlacksmithBonus(StatsIntervals ranges, int blacksmithLevel, IStuff stuff)
    {
        IReadOnlyDictionary<StatType, IReadOnlyStat> bonuses = GetBlacksmithBonus(stuff, blacksmithLevel).Stats;
        return new StatsIntervals(ranges.Stats.Select(Raise), ranges.Random);

        StatInterval Raise(StatInterval range) => bonuses.GetValueOrDefault(range.Stat) is { Value: var bonus }
            ? range with { Min = Math.Truncate(range.Min * (1 + bonus)), Max = Math.Truncate(range.Max * (1 + bonus)) }
            : range;
    }
}
