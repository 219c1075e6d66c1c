/*
 * Turns the one item message that all kinds of items share into the matching client class. GetItem
 * chooses the converter by the type number, while callers that already know the kind call a
 * converter directly and skip that choice. The stats inside go through StatFactory, with a
 * different method for ordinary items, talismans and nanites, and the product of a blueprint goes
 * through ProductFactory. Since the kinds share one message, the same field can have a different
 * meaning in each converter.
 */
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Client;

public sealed partial class ClientSession
{
    /// <summary>Converts messages about items to the client's items. Each call creates a new object.</summary>
    public static class ItemFactory
    {
        /// <summary>
        /// OrThrow receives the exception for a type that it rejects. The switch has no fallback
        /// arm, so a new member of ItemEnum needs its own arm here.
        /// </summary>
        public static Item GetItem(Msg.Item item) => ((ItemEnum)item.Type).OrThrow(_ => new NotImplementedException()) switch
        {
            ItemEnum.CraftItem => GetCraftItem(item),
            ItemEnum.ModItem => GetModItem(item),
            ItemEnum.EquipmentItem => GetEquipmentItem(item),
            ItemEnum.QuestItem => GetQuestItem(item),
            ItemEnum.ChestItem => GetChestItem(item),
            ItemEnum.TalismanItem => GetTalismanItem(item),
            ItemEnum.ContractItem => GetContractItem(item),
            ItemEnum.BlueprintItem => GetBlueprintItem(item),
            ItemEnum.NaniteItem => GetNaniteItem(item),
        };

        public static CraftItem GetCraftItem(Msg.Item item) =>
            new(item.Id, item.Key, (int)item.Weight, (RarityEnum)item.Rarity, item.Count);

        /// <summary>
        /// Slot holds a ModTypeEnum for mods, but an EquipmentSlotEnum for equipment.
        /// </summary>
        public static ModItem GetModItem(Msg.Item item) => new(
            item.Id, item.Key, (ModTypeEnum)item.Slot, GetModBonuses(item.Bonuses), (int)item.Weight, (RarityEnum)item.Rarity, item.Count);

        /// <summary>
        /// TypeString is the equipment type here, whereas GetNaniteItem reads it as the group. No
        /// count is passed on, unlike for the stackable kinds such as craft items.
        /// </summary>
        public static EquipmentItem GetEquipmentItem(Msg.Item item) => new(
            id: item.Id,
            key: item.Key,
            weight: (int)item.Weight,
            rarity: (RarityEnum)item.Rarity,
            isUnique: item.IsUnique,
            slot: (EquipmentSlotEnum)item.Slot,
            type: item.TypeString,
            perk: item.PerkKey,
            graphicsKey: item.GraphicsKey,
            reforgeRecipe: item.ReforgeReceiptKey,
            stats: item.Stats.Select(StatFactory.Create),
            isLocked: item.IsLocked,
            isReliquary: item.IsReliquary,
            affixes: item.Affixes.Select(affix => new AffixInfo(affix.Affix, affix.Source)));

        public static QuestItem GetQuestItem(Msg.Item item) =>
            new(item.Id, item.Key, (RarityEnum)item.Rarity, item.GraphicsKey, (QuestItemEnum)item.Category, item.Count, (int)item.Weight);

        public static ChestItem GetChestItem(Msg.Item item) =>
            new(item.Id, item.Key, (int)item.Weight, (RarityEnum)item.Rarity, item.Count, item.GraphicsKey, item.AnimationKey);

        /// <summary>
        /// Category is read as a TalismanGroup here and as a QuestItemEnum for quest items. The
        /// stats need CreateTalismanStat, because talismans have their own stat groups. Level,
        /// points and maximum level travel together in one LevelContainer.
        /// </summary>
        public static TalismanItem GetTalismanItem(Msg.Item item) => new(
            item.Id, item.Key, graphicKey: item.GraphicsKey, (RarityEnum)item.Rarity, (int)item.Weight,
            levelContainer: new LevelContainer(item.Level, item.Points, item.MaxLevel), item.Perks,
            stats: item.Stats.Select(StatFactory.CreateTalismanStat), item.IsLocked,
            showingBonuses: item.TalismanShowingBonuses.Select(GetShowingBonus), talismanGroup: (TalismanGroup)item.Category);

        public static ContractItem GetContractItem(Msg.Item item) =>
            new(item.Id, item.Key, (int)item.Weight, item.Count, (RarityEnum)item.Rarity, item.GraphicsKey);

        /// <summary>
        /// ReceptProduct must be filled for a blueprint, because the product is converted at once
        /// from its fields.
        /// </summary>
        public static BlueprintItem GetBlueprintItem(Msg.Item item) => new(
            item.Id, item.Key, (RarityEnum)item.Rarity, (int)item.Weight, item.Count, item.ReceiptKey,
            product: ProductFactory.Create(item.ReceptProduct), item.ModAmount);

        public static NaniteItem GetNaniteItem(Msg.Item item) => new(
            item.Id, item.Key, group: item.TypeString, item.GraphicsKey, (int)item.Weight, (RarityEnum)item.Rarity,
            stats: item.Stats.Select(StatFactory.CreateNaniteStats), item.Count);

        /// <summary>
        /// Keeps the fixed bonuses and the random value ranges apart; the type of the message
        /// elements selects the StatFactory overload for each.
        /// </summary>
        public static ModBonuses GetModBonuses(Msg.ModBonuses bonuses) =>
            new(bonuses.Bonuses.Select(StatFactory.Create), bonuses.RandomStatValues.Select(StatFactory.Create));

        /// <summary>
        /// The order of the arms matters. A bonus with a stat interval takes the first arm whatever
        /// its perk says, and only without an interval does the value of Perk decide between Hiden
        /// and Perk. The level is kept in all three cases.
        /// </summary>
        public static ShowingBonus GetShowingBonus(Msg.TalismanShowingBonus bonus) => bonus switch
        {
            { StatIntervalBonus: { } interval } => new(StatFactory.CreateTalismanStat(interval), bonus.Level),
            { Perk: "" } => new(bonus.Hiden, bonus.Level),
            _ => new(bonus.Perk, bonus.Level),
        };
    }
}
