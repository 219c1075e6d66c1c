namespace Brassfold.Cinderlot.Lib.Model;

public sealed partial class ItemFactory
{
    /// <summary>The table rows with the blacksmith's bonuses, for all levels up to the given one.</summary>
    public static IReadOnlyList<BlacksmithDataTable> GetBlacksmithRows(IStuff stuff, int blacksmithLevel) =>
        EquipmentIndex.Of(stuff).BlacksmithRows(blacksmithLevel);

    /// <summary>The sum of the blacksmith's bonuses for each stat, for all levels up to the given one.</summary>
    public static StatsBase GetBlacksmithBonus(IStuff stuff, int blacksmithLevel) =>
        new(GetBlacksmithRows(stuff, blacksmithLevel).Select(row => KeyValuePair.Create(row.BonusType, row.BonusAmount)));

    public static AffixBonuses GetBaseModBonuses(string modKey, IStuff stuff)
    {
        if (!stuff.Get<CraftModKeyTable>().Has(modKey)) throw new ArgumentException($"Mod key {modKey} not found in CraftModsTable");
        return EquipmentIndex.Of(stuff).BonusesOfMod(modKey);
    }

    /// <summary>
    /// Describes the possible bonuses of affix slots: the amount of a slot with one affix, and the range of a slot with several.
    /// </summary>
    public static AffixBonuses GetAffixBonuses(IEnumerable<IAffixSlotTable> slotRows, IStuff stuff)
    {
        Dictionary<StatType, int> bonuses = [];
        List<Interval> ranges = [];
        foreach (IEnumerable<IAffixSlotTable> slot in slotRows.GroupBy(row => row.SlotNumber))
        {
            EquipmentAffix[] affixes = [.. slot.Select(row => stuff.Get<EquipmentAffix>().Row(row.Affix))];
            if (affixes is [EquipmentAffix only]) bonuses.CreateOrAdd(only.BonusType, only.BonusAmount);
            else ranges.Add(new Interval(affixes.Min(affix => affix.BonusAmount), affixes.Max(affix => affix.BonusAmount)));
        }

        return new AffixBonuses(bonuses, ranges);
    }

    internal static StatType StatOf(EquipmentCommonBaseBonuses row) => Enum.Parse<StatType>(row.BonusKey, ignoreCase: true);
}
