namespace Brassfold.Cinderlot.Lib.Model;

// What mods and unique pieces can bring, told without ever making a piece.
public sealed partial class ItemFactory
{
    public List<string> GetUniqueEquipmentItemsKeys() =>
        [.. stuff.Get<StuffEquipUniqueKeys>().Select(row => row.Key).Where(key => key != "")];

    public List<string> GetCommonEquipmentItemsKeys() =>
        [.. stuff.Get<EquipmentCommonTable>().Select(row => row.Key).Where(key => key != "")];

    /// <summary>The mods that are good enough for equipment of a rarity.</summary>
    public List<string> GetCommonEquipmentModKeys(RarityEnum rarity) =>
        [.. stuff.Get<CraftModKeyTable>().Where(mod => mod.Rarity != RarityEnum.None && mod.Rarity >= rarity).Select(mod => mod.Key)];

    public List<IMod> GetCommonEquipmentMods(RarityEnum rarity) =>
    [
        .. GetCommonEquipmentModKeys(rarity)
            .Select(key => new Mod(key, DescribeSlots(stuff.Get<CraftModAffixesTable>().WithKey(key)))),
    ];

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
