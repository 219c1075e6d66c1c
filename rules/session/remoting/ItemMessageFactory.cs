/*
 * Turns inventory items into messages, with one overload for each class of item and a dispatcher
 * that chooses among them by ItemType. Affixes, mod bonuses and talisman previews repeat between
 * items, so they are described on first use and kept in static caches. Many messages therefore
 * point to the same objects, and changing one of these after it is built would change it for all
 * sessions. Both kinds of cache accept calls from several threads at once.
 */
using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>Converts items to messages.</summary>
public static class ItemMessageFactory
{
    // The messages about affixes. Many items have the same affixes. The server never changes these messages, so all items share them.
    private static readonly ConcurrentDictionary<(string Affix, string Source), Msg.AffixItem> EquipmentAffixes = [];
    /// <summary>
    /// Finds entries by the identity of the AffixBonuses object, not by its content, so two equal
    /// but separate objects get two messages. An entry does not keep its key alive. Bonuses that
    /// changed after their first use would still be sent in their old form.
    /// </summary>
    private static readonly ConditionalWeakTable<AffixBonuses, Msg.ModBonuses> ModBonuses = [];
    /// <summary>
    /// The key is the list of table rows for one talisman key. A preview is reused only when the
    /// table returns the same list object again; another list with equal rows is described anew.
    /// </summary>
    private static readonly ConditionalWeakTable<IReadOnlyList<TalismanBonuses>, Msg.TalismanShowingBonus[]> TalismanPreviews = [];

    /// <summary>
    /// The cast selects the overload, so ItemType and the class of the item must agree; otherwise
    /// the cast throws InvalidCastException. A type without an arm throws at run time, so a new
    /// item type needs both an overload and an arm.
    /// </summary>
    public static Msg.Item Create(Item item, IStuff stuff) => item.ItemType switch
    {
        InventoryItemEnum.Mod => Create((ModItem)item),
        InventoryItemEnum.Chest => Create((ChestItem)item, stuff),
        InventoryItemEnum.CraftItem => Create((CraftItem)item),
        InventoryItemEnum.Equipment => Create((EquipmentItem)item),
        InventoryItemEnum.Special => Create((QuestItem)item),
        InventoryItemEnum.Talisman => Create((TalismanItem)item, stuff),
        InventoryItemEnum.Contract => Create((ContractItem)item),
        InventoryItemEnum.Blueprint => Create((BlueprintItem)item),
        InventoryItemEnum.Nanite => Create((NaniteItem)item),
    };

    /// <summary>
    /// The query is lazy: an item is converted when the result is enumerated, and converted again
    /// by each further enumeration. The message shows the item's state at that moment, not at the
    /// time of this call.
    /// </summary>
    public static IEnumerable<Msg.Item> Create(IEnumerable<Item> items, IStuff stuff) => items.Select(item => Create(item, stuff));

    public static Msg.Item Create(ModItem item) =>
        new(item.Id, (int)item.Rarity, item.Weight, item.Key, item.Count, (int)item.Type, GetModBonuses(item.ModBonuses));

    /// <summary>
    /// The animation is not stored in the item but in the row of the chest table with the same key,
    /// which is why this overload needs stuff.
    /// </summary>
    public static Msg.Item Create(ChestItem item, IStuff stuff) =>
        new(item.Id, (int)item.Rarity, item.Weight, item.Key, item.Count, item.GraphicsKey,
            stuff.Get<ChestKey>().Row(item.Key).AnimationKey);

    public static Msg.Item Create(CraftItem item) =>
        new(item.Id, (int)item.Rarity, item.Weight, item.Key, item.Count, item.BlacksmithExp, item.Type);

    public static Msg.Item Create(EquipmentItem item)
    {
        // The nested initializers set Capacity on the lists that the message already has; they do
        // not assign new lists. The constructor gets null for both, and the loops below add the
        // elements.
        var message = new Msg.Item(
            item.Id, (int)item.Rarity, item.Weight, item.Key, (int)item.Slot, item.Type, item.IsUnique, item.PerkKey, item.GraphicsKey,
            stats: null, item.IsLocked, item.IsReliquary, affixes: null)
        {
            ReforgeReceiptKey = item.ReforgeRecipe,

            // Without this capacity, each list would allocate memory for eight elements.
            Stats = { Capacity = item.StatValues.Length },
            Affixes = { Capacity = item.Affixes.Count },
        };
        // The cast drops the fraction, so 12.9 is sent as 12, and a value outside the range of int
        // throws OverflowException. The whole number becomes a decimal without decimal places
        // again, so StatMessageFactory can share the message if the number is not negative.
        foreach ((StatType type, decimal value) in item.StatValues)
            message.Stats.Add(StatMessageFactory.Create(type, (int)value));
        for (int i = 0; i < item.Affixes.Count; i++)
            message.Affixes.Add(Describe(item.Affixes[i]));
        return message;
    }

    public static Msg.Item Create(QuestItem item) =>
        new(item.Id, (int)item.Rarity, item.GraphicsKey, category: (int)item.Category, item.Weight, item.Key, item.Count);

    public static Msg.Item Create(TalismanItem item, IStuff stuff)
    {
        LevelContainer levels = item.LevelContainer;
        // The cache holds the previews of all levels, because talismans with the same key can have
        // different levels. The filter then works for this one item: with previews for levels 5,
        // 10 and 15, a talisman of level 10 shows only the one for 15.
        IEnumerable<Msg.TalismanShowingBonus> coming = TalismanPreviews
            .GetValue(stuff.Get<TalismanBonuses>().WithKey(item.Key), PreviewLevels)
            .Where(preview => preview.Level > levels.Level);

        return new Msg.Item(
            item.Id, (int)item.Rarity, item.Weight, item.Key, StatMessageFactory.Create(item.Stats), graphicsKey: item.GraphicKey,
            levels.Level, levels.Points, item.Perks, levels.MaxLevel, talismanShowingBonuses: coming, item.IsLocked,
            (int)item.TalismanGroup);
    }

    public static Msg.Item Create(ContractItem item) => new(item.Id, (int)item.Rarity, item.GraphicsKey, item.Weight, item.Key, item.Count);

    public static Msg.Item Create(BlueprintItem item) =>
        new(item.Id, item.Weight, item.Key, item.Count, (int)item.Rarity, item.ReceiptKey,
            Msg.ProductMessageFactory.Create(item.Product), item.ModAmount);

    public static Msg.Item Create(NaniteItem item) =>
        new(item.Id, (int)item.Rarity, item.GraphicKey, item.Group, item.Weight, item.Key, item.Count,
            StatMessageFactory.Create(item.Stats));

    /// <summary>
    /// ProductMessageFactory calls this too, so a mod and a recipe that refer to the same
    /// AffixBonuses object share one message.
    /// </summary>
    public static Msg.ModBonuses GetModBonuses(AffixBonuses bonuses) => ModBonuses.GetValue(bonuses, Describe);

    /// <summary>
    /// The message is built from the key alone, so anything else in AffixInfo does not reach the
    /// client. Two threads that miss at the same time may both build a message, but both get the
    /// one that was stored.
    /// </summary>
    private static Msg.AffixItem Describe(AffixInfo affix) =>
        EquipmentAffixes.GetOrAdd((affix.Affix, affix.Source), key => new Msg.AffixItem(key.Affix, key.Source));

    private static Msg.ModBonuses Describe(AffixBonuses bonuses) =>
        new(bonuses.Bonuses.Select(bonus => StatMessageFactory.Create(bonus.Key, bonus.Value)),
            bonuses.RandomStatValues.Select(StatMessageFactory.Create));

    /// <summary>
    /// Levels keep the order in which they first occur in the rows; nothing is sorted. The array
    /// makes the cache hold finished messages instead of a query that would run again for each
    /// item.
    /// </summary>
    private static Msg.TalismanShowingBonus[] PreviewLevels(IEnumerable<TalismanBonuses> rows) =>
        [.. rows.GroupBy(row => row.TalismanLevel).Select(PreviewLevel)];

    private static Msg.TalismanShowingBonus PreviewLevel(IGrouping<int, TalismanBonuses> level)
    {
        // With two or more rows for a level, the bonus is not settled by the table alone. The
        // client then learns only that the level has a hidden bonus, not which ones are possible.
        if (level.Count() > 1) return new() { Level = level.Key, Hiden = true };

        TalismanBonuses row = level.First();
        // The meaning of BonusKey depends on the type. For a stat it must be the name of a
        // StatType, or Enum.Parse throws; for a perk it is sent unchanged.
        return row.BonusType.OrThrow(type => new InvalidOperationException($"Unknow TalismanBonusTypeEnum - {type}")) switch
        {
            TalismanBonusTypeEnum.CharacterStat => new()
            {
                Level = level.Key,
                StatIntervalBonus = new((int)Enum.Parse<StatType>(row.BonusKey), row.BonusMinValue, row.BonusMaxValue),
            },
            TalismanBonusTypeEnum.Perk => new() { Level = level.Key, Perk = row.BonusKey },
        };
    }
}
