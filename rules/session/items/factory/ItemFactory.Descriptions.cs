namespace Brassfold.Cinderlot.Lib.Model;

public sealed partial class ItemFactory
{
    /// <summary>Describes what an equipment key offers, without ever making a piece.</summary>
    private abstract class BaseEquipmentItemBuilder(IStuff stuff)
    {
        private readonly Dictionary<StatType, decimal> stats = [];

        protected IStuff Stuff => stuff;

        public StatsIntervals GetStatsIntervals() =>
            new(stats.Select(stat => GetStatIntervals(stat.Value, stuff.GlobalVariables.Random.AffixDeviation, stat.Key)));

        protected static IEnumerable<IAffixSlot> GetAffixSlots(IStuff stuff, IEnumerable<IAffixSlotTable> rows) =>
            rows.GroupBy(row => row.SlotNumber).Select(slot => new AffixSlot(GetAffixes(stuff, slot)));

        protected void AddStat(StatType stat, int amount) => stats.CreateOrAdd(stat, amount);

        private static IEnumerable<IAffix> GetAffixes(IStuff stuff, IEnumerable<IAffixSlotTable> rows) =>
            from row in rows
            let affix = stuff.Get<EquipmentAffix>().Find(row.Affix)
                ?? throw new KeyNotFoundException($"{nameof(EquipmentAffix)} does not contain any affix for {row.Affix}")
            select new Affix(affix.Key, affix.BonusType, affix.BonusAmount);
    }

    /// <summary>Describes common equipment of one rarity, and the mods that it may take.</summary>
    private sealed class CommonEquipmentItemBuilder(IStuff stuff, string key, RarityEnum rarity) : BaseEquipmentItemBuilder(stuff)
    {
        private readonly EquipmentCommonTable equipment = RowOf<EquipmentCommonTable>(key, stuff);

        public static List<IMod> GetModsCommon(IStuff stuff, RarityEnum rarity, IEnumerable<string> keys)
        {
            List<IMod> mods = [];
            foreach (string modKey in keys)
            {
                if (stuff.Get<CraftModKeyTable>().WithKey(modKey).Count(mod => IsGoodEnough(mod, rarity)) != 1)
                {
                    throw new ArgumentException(
                        $"{nameof(CraftModKeyTable)} does not contain no (or multiply) mods with id {modKey} and rarity {rarity}");
                }

                mods.Add(new Mod(modKey, GetAffixSlots(stuff, stuff.Get<CraftModAffixesTable>().WithKey(modKey))));
            }

            return mods;
        }

        public CommonEquipmentItemBuilder AddBaseStats()
        {
            foreach (EquipmentCommonBaseBonuses row in Stuff.Get<EquipmentCommonBaseBonuses>().WithKey(equipment.Key))
            {
                if (row.EquipmentRarity == rarity && row.BonusType == EquipmentBonusType.CharacterStat)
                    AddStat(StatOf(row), row.BonusAmount);
            }

            return this;
        }
    }

    /// <summary>Describes the affix pool of a unique piece.</summary>
    private sealed class UniqueEquipmentItemBuilder(IStuff stuff, string key) : BaseEquipmentItemBuilder(stuff)
    {
        private readonly StuffEquipUniqueKeys equipment = RowOf<StuffEquipUniqueKeys>(key, stuff);

        public IEnumerable<IAffixSlot> GetAffixSlotsUnique() =>
            GetAffixSlots(Stuff, Stuff.Get<StuffEquipUniqueStats>().WithKey(equipment.Key));
    }
}
