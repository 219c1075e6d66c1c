using Brassfold.Cinderlot.Lib.Common.V1;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Converts equipment and talismans of arena fighters to the short form in public profiles and saved battles, and back.</summary>
public static class LightItems
{
    private const int Weight = 1;

    public static IEnumerable<LightItem> Describe(Creature creature) =>
        creature.Equipment.Items.Values.Select(GetEquipmentItem).Concat(creature.Talismans.Items.Values.Select(GetTalismanItem));

    /// <summary>
    /// Gives the items of a public profile or a saved battle to a creature: first the equipment, then the talismans. Items that no longer
    /// exist in the tables are left out.
    /// </summary>
    public static void AddItems(Creature creature, IReadOnlyList<LightItem> items, IStuff stuff)
    {
        int position = 0;
        foreach (LightItem item in items.Where(item => item.Type == (int)InventoryItemEnum.Equipment))
        {
            if (RebuildEquipment(item, position, stuff) is { } equipment) creature.Equipment.Add(position++, equipment);
        }

        foreach (LightItem item in items.Where(item => item.Type == (int)InventoryItemEnum.Talisman))
        {
            if (RebuildTalisman(item, position, stuff) is { } talisman) creature.Talismans.Add(position++, talisman);
        }
    }

    /// <summary>Converts stats to their stored form. The keys are the numbers of the stat types.</summary>
    public static Dictionary<int, DecimalValue> Store(IReadOnlyDictionary<StatType, IReadOnlyStat> stats) =>
        stats.ToDictionary(pair => (int)pair.Key, DecimalValue (pair) => pair.Value.Value);

    private static LightItem GetEquipmentItem(EquipmentItem item) => new()
    {
        Type = (int)item.ItemType,
        Key = item.Key,
        Rarity = (int)item.Rarity,
        IsUnique = item.IsUnique,
        Stats = { Store(item.Stats) },
    };

    private static LightItem GetTalismanItem(TalismanItem item) => new()
    {
        Type = (int)item.ItemType,
        Key = item.Key,
        Rarity = (int)item.Rarity,
        Level = item.LevelContainer.Level,
        Stats = { Store(item.Stats) },
    };

    private static EquipmentItem? RebuildEquipment(LightItem item, int id, IStuff stuff)
    {
        if (item.IsUnique)
        {
            StuffEquipUniqueKeys? unique = stuff.Get<StuffEquipUniqueKeys>().Find(item.Key);
            return unique is null ? null : Build(unique.Slot, unique.Type, unique.Perk, unique.GraphicsKey, unique.ReforgeRecipe);
        }

        EquipmentCommonTable? common = stuff.Get<EquipmentCommonTable>().Find(item.Key);
        return common is null ? null : Build(common.Slot, common.Type, perk: "", common.Key, common.ReforgeRecipe);

        EquipmentItem Build(EquipmentSlotEnum slot, string type, string perk, string graphicsKey, string reforgeRecipe) =>
            new((ulong)id, item.Key, type, StatValue.ListOf(StatsOf(item)), (RarityEnum)item.Rarity, Weight,
                canBeRecycled: false, canBeDestroyed: false)
            {
                Slot = slot,
                IsUnique = item.IsUnique,
                PerkKey = perk,
                GraphicsKey = graphicsKey,
                ReforgeRecipe = reforgeRecipe,
            };
    }

    private static TalismanItem? RebuildTalisman(LightItem item, int id, IStuff stuff)
    {
        if (stuff.Get<TalismanKeys>().Find(item.Key) is not { } row) return null;

        var level = new LevelContainer(item.Level, points: 0, maxLevel: item.Level);
        return new TalismanItem(
            (ulong)id, item.Key, graphicKey: row.ArtKey, (RarityEnum)item.Rarity, Weight, levelContainer: level, perks: [],
            stats: StatsOf(item), isLocked: false, row.TalismanGroup);
    }

    private static Dictionary<StatType, decimal> StatsOf(LightItem item) =>
        item.Stats.ToDictionary(pair => (StatType)pair.Key, pair => (decimal)pair.Value);
}
