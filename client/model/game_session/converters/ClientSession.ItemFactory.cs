using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Client;

public sealed partial class ClientSession
{
    /// <summary>Turns wire items into the client's. Every call gives a new object.</summary>
    public static class ItemFactory
    {
        public static Item GetItem(Msg.Item item) => (ItemEnum)item.Type switch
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

        public static ModItem GetModItem(Msg.Item item) => new(
            item.Id, item.Key, (ModTypeEnum)item.Slot, GetModBonuses(item.Bonuses), (int)item.Weight, (RarityEnum)item.Rarity, item.Count);

        public static EquipmentItem GetEquipmentItem(Msg.Item item) => new(
            item.Id, item.Key, (int)item.Weight, (RarityEnum)item.Rarity, item.IsUnique, (EquipmentSlotEnum)item.Slot, item.TypeString,
            item.PerkKey, item.GraphicsKey, item.ReforgeReceiptKey, item.Stats.Select(StatFactory.Create), item.IsLocked, item.IsReliquary,
            item.Affixes.Select(affix => new AffixInfo(affix.Affix, affix.Source)));

        public static QuestItem GetQuestItem(Msg.Item item) =>
            new(item.Id, item.Key, (RarityEnum)item.Rarity, item.GraphicsKey, (QuestItemEnum)item.Category, item.Count, (int)item.Weight);

        public static ChestItem GetChestItem(Msg.Item item) =>
            new(item.Id, item.Key, (int)item.Weight, (RarityEnum)item.Rarity, item.Count, item.GraphicsKey, item.AnimationKey);

        public static TalismanItem GetTalismanItem(Msg.Item item) => new(
            item.Id, item.Key, item.GraphicsKey, (RarityEnum)item.Rarity, (int)item.Weight,
            new LevelContainer(item.Level, item.Points, item.MaxLevel), item.Perks, item.Stats.Select(StatFactory.CreateTalismanStat),
            item.IsLocked, item.TalismanShowingBonuses.Select(GetShowingBonus), (TalismanGroup)item.Category);

        public static ContractItem GetContractItem(Msg.Item item) =>
            new(item.Id, item.Key, (int)item.Weight, item.Count, (RarityEnum)item.Rarity, item.GraphicsKey);

        public static BlueprintItem GetBlueprintItem(Msg.Item item) => new(
            item.Id, item.Key, (RarityEnum)item.Rarity, (int)item.Weight, item.Count, item.ReceiptKey,
            ProductFactory.Create(item.ReceptProduct), item.ModAmount);

        public static NaniteItem GetNaniteItem(Msg.Item item) => new(
            item.Id, item.Key, item.TypeString, item.GraphicsKey, (int)item.Weight, (RarityEnum)item.Rarity,
            item.Stats.Select(StatFactory.CreateNaniteStats), item.Count);

        public static ModBonuses GetModBonuses(Msg.ModBonuses bonuses) =>
            new(bonuses.Bonuses.Select(StatFactory.Create), bonuses.RandomStatValues.Select(StatFactory.Create));

        public static ShowingBonus GetShowingBonus(Msg.TalismanShowingBonus bonus) => bonus switch
        {
            { StatIntervalBonus: { } interval } => new(StatFactory.CreateTalismanStat(interval), bonus.Level),
            { Perk: "" } => new(bonus.Hiden, bonus.Level),
            _ => new(bonus.Perk, bonus.Level),
        };
    }
}
