namespace Brassfold.Cinderlot.Lib.Model;

public sealed partial class ItemFactory
{
    /// <summary>Creates common equipment. Its rarity is chosen, and its affixes come from mods.</summary>
    private sealed class CommonItemBuilder(IStuff stuff, string key, RarityEnum rarity, int blacksmithLevel)
        : BaseItemBuilder(stuff, key, blacksmithLevel)
    {
        private readonly RarityEnum rarity = rarity;
        private readonly EquipmentIndex.BaseBonuses bonuses = EquipmentIndex.Of(stuff).BonusesOf(key, rarity);

        protected override (StatType Stat, int Amount)[] BaseAmounts => bonuses.Stats;

        public EquipmentItem CreateNewItem(IEnumerable<string> modKeys, Random random, IdGenerator idGenerator)
        {
            IEnumerable<string> named = modKeys.Where(modKey => !string.IsNullOrEmpty(modKey));
            return CreateRolled(named.SelectMany(modKey => RollAffixesFromMod(modKey, random)), random, idGenerator);
        }

        protected override Identity Identify()
        {
            EquipmentCommonTable row = RowOf<EquipmentCommonTable>(Key, Stuff);
            return new Identity(row.Slot, row.Type, rarity, IsUnique: false, bonuses.Perk, GraphicsKey: "", row.ReforgeRecipe);
        }

        private IEnumerable<AffixInfo> RollAffixesFromMod(string modKey, Random random)
        {
            CraftModKeyTable mod = Stuff.Get<CraftModKeyTable>().Find(modKey)
                ?? throw new KeyNotFoundException($"Mod {modKey} not found in CraftModsTable");

            foreach (CraftModAffixesTable picked in PickOneOfEachSlot(Stuff.Get<CraftModAffixesTable>().WithKey(modKey), random))
            {
                EquipmentAffix affix = Stuff.Get<EquipmentAffix>().Find(picked.Affix)
                    ?? throw new KeyNotFoundException($"[CommonItemBuilder] AddMods.AddAffixes affix `{picked.Affix}` not found");
                yield return new AffixInfo(affix.Id, affix.Key, mod.Id, mod.Key);
            }
        }
    }
}
