namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>Converts items to records and back. Most values that the tables define for the key of an item are not saved.</summary>
public static class ItemsFactory
{
    public static IEnumerable<Item> GetItems(IEnumerable<Save.V16.Item> items, IStuff stuff) => items.Select(item => GetItem(item, stuff));

    public static Item GetItem(Save.V16.Item item, IStuff stuff) => Enum.IsDefined((ItemEnum)item.Type)
        ? ItemFactory.Create(item, stuff)
        : throw new NotImplementedException($"Type enum {item.Type} not implemeted");

    public static List<Save.V16.Item> GetItems(IEnumerable<Item> items) => [.. items.Select(GetItem)];

    public static Save.V16.Item GetItem(Item item) => item switch
    {
        EquipmentItem equipment => GetEquipmentItem(equipment),
        TalismanItem talisman => GetTalismanItem(talisman),
        _ => new Save.V16.Item { Type = (int)GetStackType(item), Id = item.Id, Key = item.Key, Count = item.Units },
    };

    // Returns the item type as it is numbered in records. Some types have another number there than in the game rules.
    private static ItemEnum GetStackType(Item item) => item.ItemType switch
    {
        InventoryItemEnum.CraftItem => ItemEnum.CraftItem,
        InventoryItemEnum.Mod => ItemEnum.ModItem,
        InventoryItemEnum.Special => ItemEnum.QuestItem,
        InventoryItemEnum.Chest => ItemEnum.ChestItem,
        InventoryItemEnum.Contract => ItemEnum.ContractItem,
        InventoryItemEnum.Blueprint => ItemEnum.BlueprintItem,
        InventoryItemEnum.Nanite => ItemEnum.NaniteItem,
        InventoryItemEnum.Equipment or InventoryItemEnum.Talisman =>
            throw new NotSupportedException($"{item.ItemType} ItemType Item is not supported"),
    };

    private static Save.V16.Item GetEquipmentItem(EquipmentItem item) => new()
    {
        Type = (int)ItemEnum.EquipmentItem,
        Id = item.Id,
        Key = item.Key,
        IsUnique = item.IsUnique,
        Rarity = item.IsUnique ? 0 : (int)item.Rarity,
        IsLocked = item.IsLocked,
        MercyPoints = item.MercyPoints,
        BSLevel = item.BSLevel,
        Nanite = item.NaniteId,
        Affixes = { item.Affixes.Select(affix => new Save.V16.Affix(affix.AffixId, affix.Roll, affix.SourceId)) },
        BaseStats = { item.BaseStats.Select(stat => new Save.V16.StatRoll((int)stat.Stat, stat.Roll)) },
        IsReliquary = item.IsReliquary,
        Stats = { item.IsReliquary ? GetStats(item.Stats) : [] },
    };

    private static Save.V16.Item GetTalismanItem(TalismanItem item) => new()
    {
        Type = (int)ItemEnum.TalismanItem,
        Id = item.Id,
        Key = item.Key,
        Rarity = (int)item.Rarity,
        Level = item.LevelContainer.Level,
        Points = item.LevelContainer.Points,
        IsLocked = item.IsLocked,
        Perks = { item.Perks },
        Stats = { GetStats(item.Stats) },
    };

    private static IEnumerable<Save.V12.Stat> GetStats(IReadOnlyDictionary<StatType, IReadOnlyStat> stats) =>
        stats.Select(stat => new Save.V12.Stat((int)stat.Key, stat.Value.Value));
}
