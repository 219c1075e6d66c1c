namespace Brassfold.Cinderlot.Lib.Model;

// Describes the possible results of mods and unique items, without creating an item.
public sealed partial class ItemFactory
{
    public List<string> GetUniqueEquipmentItemsKeys() =>
        [.. stuff.Get<StuffEquipUniqueKeys>().Select(row => row.Key).Where(key => key != "")];

    public List<string> GetCommonEquipmentItemsKeys() =>
        [.. stuff.Get<EquipmentCommonTable>().Select(row => row.Key).Where(key => key != "")];

    /// <summary>The mods of this rarity and of higher rarities.</summary>
    public List<string> GetCommonEquipmentModKeys(RarityEnum rarity) =>
        [.. stuff.Get<CraftModKeyTable>().Where(mod => mod.Rarity != RarityEnum.None && mod.Rarity >= rarity).Select(mod => mod.Key)];

    public List<IMod> GetCommonEquipmentMods(RarityEnum rarity) => GetModsCommon(rarity, GetCommonEquipmentModKeys(rarity));

    /// <summary>Describes the given mods. Throws an exception if one of them has a lower rarity than the given one.</summary>
    public List<IMod> GetModsCommon(RarityEnum rarity, IEnumerable<string> keys)
    {
        ArgumentNullException.ThrowIfNull(keys);
        ILookup<string, string> allowed = GetCommonEquipmentModKeys(rarity).ToLookup(key => key);
        return
        [
            .. keys.Select(key => allowed[key ?? throw new ArgumentNullException(nameof(key))].Count() == 1
                ? new Mod(key, DescribeSlots(stuff.Get<CraftModAffixesTable>().WithKey(key)))
                : throw new ArgumentException(
                    $"{nameof(CraftModKeyTable)} does not contain no (or multiply) mods with id {key} and rarity {rarity}")),
        ];
    }

    /// <summary>Changes each stat by a random amount, in the given order. The game itself does not use this method.</summary>
    public Dictionary<StatType, decimal> RandomizeStats(IReadOnlyDictionary<StatType, decimal> stats, Random random) =>
        stats.ToDictionary(
            stat => stat.Key, stat => RandomHelper.Randomize(stat.Value, random, stuff.GlobalVariables.Random.AffixDeviation, mercy: 0));

    public IEnumerable<IAffixSlot> GetUniqueEquipmentItemSlots(string key) =>
        DescribeSlots(stuff.Get<StuffEquipUniqueStats>().WithKey(RowOf<StuffEquipUniqueKeys>(key, stuff).Key));

    private IEnumerable<AffixSlot> DescribeSlots(IEnumerable<IAffixSlotTable> rows) =>
        rows.GroupBy(row => row.SlotNumber).Select(slot => new AffixSlot(slot.Select(DescribeAffix)));

    private Affix DescribeAffix(IAffixSlotTable row)
    {
        EquipmentAffix affix = stuff.Get<EquipmentAffix>().Find(row.Affix)
            ?? throw new KeyNotFoundException($"{nameof(EquipmentAffix)} does not contain any affix for {row.Affix}");
        return new Affix(affix.Key, affix.BonusType, affix.BonusAmount);
    }
}
