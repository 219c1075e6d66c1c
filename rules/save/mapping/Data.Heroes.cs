namespace Brassfold.Cinderlot.Lib.Data;

public static partial class Data
{
    // The stats that depend only on the hero's class. They are not saved, but read from the class table.
    private static readonly StatType[] ClassStats =
        [StatType.PhysicalResistance, StatType.ThermicalResistance, StatType.ChemicalResistance, StatType.Evasion];

    public static Hero ConvertHeroFromSave(Save.V16.Hero record, IStuff stuff, Random random)
    {
        return new Hero(record, Worn<EquipmentItem>(record.EquipmentItems), Worn<TalismanItem>(record.TalismanItems), stuff, random);

        Dictionary<int, T> Worn<T>(IDictionary<int, Save.V16.Item> slots) where T : Item =>
            slots.ToDictionary(slot => slot.Key, slot => (T)ItemsFactory.GetItem(slot.Value, stuff));
    }

    public static Save.V16.Hero ConvertHeroToSave(Hero hero) => new()
    {
        Id = hero.Id,
        Key = hero.Key,
        ClassKey = hero.Class,
        Name = hero.Name,
        Role = (int)hero.Role,
        Rarity = (int)hero.Rarity,
        ApperanceKey = hero.AppearanceKey,
        ClassWeapon = hero.ClassWeapon,
        Level = hero.Level,
        MasterLevel = hero.MasterLevel,
        MasterClasses = { hero.MasterClasses },
        ResidualUnallocatedPoints = hero.ResidualUnallocatedPoints,
        Stats =
        {
            hero.Stats.Where(stat => !ClassStats.Contains(stat.Key))
                .ToDictionary(stat => (int)stat.Key, stat => (Common.V1.DecimalValue)stat.Value.Value),
        },
        Skills = { hero.Skills.Select(skill => skill.Key) },
        EquipmentItems = { hero.Equipment.Items.ToDictionary(slot => slot.Key, slot => ItemsFactory.GetItem(slot.Value)) },
        TalismanItems = { hero.Talismans.Items.ToDictionary(slot => slot.Key, slot => ItemsFactory.GetItem(slot.Value)) },
        Health = hero.Health,
        CurrentCValue = hero.CurrentCValue,
        IsAutoControl = hero.IsAutoControl,
        SelectedTactic = hero.SelectedTactic,
    };

    private static Heroes LoadHeroes(IEnumerable<Save.V16.Hero> records, IStuff stuff, Random random) =>
        new(records.Select(record => ConvertHeroFromSave(record, stuff, random)));

    /// <summary>
    /// Removes copies of the same hero. Keeps the strongest one, who becomes available, and one of each item that the copies have equipped.
    /// </summary>
    private static void CloneExtermination(Player player)
    {
        Heroes[] groups = [.. player.HeroGroups];
        foreach (Hero[] copies in groups.SelectMany(group => group).GroupBy(hero => hero.Id).Select(same => same.ToArray()).ToArray())
        {
            if (copies.Length == 1) continue;

            Hero survivor = copies.OrderByDescending(hero => hero.PowerValue).First();
            Item[] worn = [.. WornBy(copies).DistinctBy(item => item.Id)];
            foreach (Item item in worn)
            {
                ItemsHolder holder = player.Inventory.GetItemsHolder(item.ItemType);
                if (holder.Contains(item.Id)) holder.Take(item.Id);
            }

            player.Inventory.Put(worn.ExceptBy(WornBy([survivor]).Select(item => item.Id), item => item.Id), force: true);
            foreach (Hero copy in copies)
                groups.First(group => group.Contains(copy)).Remove(copy);
            player.Heroes.Add(survivor);
        }

        static IEnumerable<Item> WornBy(Hero[] heroes) =>
            [.. heroes.SelectMany(hero => hero.Equipment.Items.Values), .. heroes.SelectMany(hero => hero.Talismans.Items.Values)];
    }
}
