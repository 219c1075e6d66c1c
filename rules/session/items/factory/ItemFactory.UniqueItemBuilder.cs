namespace Brassfold.Cinderlot.Lib.Model;

public sealed partial class ItemFactory
{
    /// <summary>Creates unique equipment. Its key determines the rarity, the perk, the power and the possible affixes.</summary>
    private sealed class UniqueItemBuilder(IStuff stuff, string key, int blacksmithLevel) : BaseItemBuilder(stuff, key, blacksmithLevel)
    {
        private readonly StuffEquipUniqueKeys row = stuff.Get<StuffEquipUniqueKeys>().Find(key)
            ?? throw new MissingRowException($"Key {key} not found in StuffEquipUniqueKeys");

        private readonly IReadOnlyList<StuffEquipUniqueStats> pool = stuff.Get<StuffEquipUniqueStats>().WithKey(key);

        protected override (StatType Stat, int Amount)[] BaseAmounts => field ??= [(StatType.FirePower, row.Power)];

        public EquipmentItem CreateNew(IdGenerator idGenerator, Random random) => CreateRolled(DrawAffixes(random), random, idGenerator);

        protected override Identity Identify() =>
            new(row.Slot, row.Type, row.Rarity, IsUnique: true, row.Perk, row.GraphicsKey, row.ReforgeRecipe);

        // Returns the affixes of the item after a reforge. They stay the same, unless the table no longer contains one of them. In this
        // case, all affixes are drawn again.
        protected override IEnumerable<AffixInfo> AffixesAfterReforge(IReadOnlyList<AffixInfo> present, Random random) =>
            present.All(affix => pool.Any(slot => slot.Affix == affix.Affix)) ? present : DrawAffixes(random);

        private IEnumerable<AffixInfo> DrawAffixes(Random random) =>
            from picked in PickOneOfEachSlot(pool, random)
            let affix = Stuff.Get<EquipmentAffix>().Row(picked.Affix)
            select new AffixInfo(affix.Id, affix.Key);
    }
}
