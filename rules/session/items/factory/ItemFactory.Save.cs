using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Lib.Model;

public sealed partial class ItemFactory
{
    private static readonly ConditionalWeakTable<IStuff, ConcurrentDictionary<EquipmentKind, BaseItemBuilder>> Loaders = [];

    /// <summary>Restores a saved item. Properties that the record does not contain come from the current tables.</summary>
    public static Item Create(Save.V16.Item saved, IStuff stuff) => ((ItemEnum)saved.Type).OrThrow(NotSupported) switch
    {
        ItemEnum.CraftItem => BuildMaterial(SavedRow<StuffCraftMaterial>(saved, stuff), saved.Id, saved.Count),
        ItemEnum.ModItem => BuildMod(SavedRow<CraftModKeyTable>(saved, stuff), saved.Id, saved.Count, stuff),
        ItemEnum.EquipmentItem => LoadEquipment(saved, stuff),
        ItemEnum.QuestItem => BuildQuestItem(SavedRow<StuffQuestItems>(saved, stuff), saved.Id, saved.Count, weight: 1),
        ItemEnum.ChestItem => BuildChest(SavedRow<ChestKey>(saved, stuff), saved.Id, saved.Count),
        ItemEnum.TalismanItem => LoadTalisman(saved, stuff),
        ItemEnum.ContractItem => BuildContract(SavedRow<TavernContracts>(saved, stuff), saved.Id, saved.Count, stuff),
        ItemEnum.BlueprintItem => BuildBlueprint(stuff.GetBlueprint(saved.Key), saved.Id, saved.Count, stuff),
        ItemEnum.NaniteItem => BuildNanite(saved.Key, saved.Id, saved.Count, stuff),
    };

    /// <summary>Returns the saved affixes with their rolls. Affixes that no longer exist in the tables are left out.</summary>
    public static AffixInfo[] GetAffixesFromSave(Save.V16.Item saved, IStuff stuff)
    {
        EquipmentIndex index = EquipmentIndex.Of(stuff);
        var affixes = new AffixInfo[saved.Affixes.Count];
        int known = 0;
        for (int i = 0; i < affixes.Length; i++)
        {
            Save.V16.Affix affix = saved.Affixes[i];
            if (index.Affixes.GetValueOrDefault(affix.AffixId) is not { } row) continue;

            CraftModKeyTable? source = index.Mods.GetValueOrDefault(affix.SourceId);
            affixes[known++] = new AffixInfo(row.Id, row.Key, source?.Id ?? 0, source?.Key ?? "") { Roll = affix.Roll };
        }

        Array.Resize(ref affixes, known);
        return affixes;
    }

    /// <summary>
    /// Returns the stats of a saved talisman. If the shop sells this talisman, it always gets the maximum values of the current tables.
    /// </summary>
    public static Dictionary<StatType, decimal> GetActualShopTalismanStats(Save.V16.Item saved, IStuff stuff)
    {
        if (!stuff.Get<ShopTalismanOffersMap>().Any(offer => offer.TalismanKey == saved.Key)) return SavedStats(saved);

        Dictionary<StatType, decimal> stats = [];
        foreach (TalismanBonuses bonus in stuff.Get<TalismanBonuses>().WithKey(saved.Key))
        {
            if (bonus.BonusType == TalismanBonusTypeEnum.CharacterStat && bonus.TalismanLevel <= saved.Level)
                stats.CreateOrAdd(Enum.Parse<StatType>(bonus.BonusKey), bonus.BonusMaxValue);
        }

        return stats;
    }

    private static NotSupportedException NotSupported(ItemEnum type) => new($"Creating Item of type {type} is not supported");

    private static T SavedRow<T>(Save.V16.Item saved, IStuff stuff) where T : BaseItem =>
        stuff.Get<T>().Find(saved.Key) ?? throw new KeyNotFoundException($"Key '{saved.Key}' not found in {typeof(T).Name}");

    private static Dictionary<StatType, decimal> SavedStats(Save.V16.Item saved) =>
        saved.Stats.ToDictionary(stat => (StatType)stat.Type, stat => (decimal)stat.Value);

    private static EquipmentItem LoadEquipment(Save.V16.Item saved, IStuff stuff)
    {
        var kind = new EquipmentKind(saved.Key, saved.IsUnique, (RarityEnum)saved.Rarity, saved.BSLevel);
        BaseItemBuilder builder = Loaders.GetOrCreateValue(stuff).GetOrAdd(kind, CreateBuilder, stuff);
        if (saved is { IsReliquary: true, IsUnique: false })
            return builder.LoadReliquaryFromSave(saved.Id, saved.IsLocked, SavedStats(saved));

        return builder.LoadFromSave(
            saved.Id, saved.IsLocked, saved.MercyPoints, SavedBaseRolls(saved), GetAffixesFromSave(saved, stuff),
            EquipmentIndex.Of(stuff).Nanites.GetValueOrDefault(saved.Nanite));
    }

    private static BaseStatRoll[] SavedBaseRolls(Save.V16.Item saved)
    {
        var rolls = new BaseStatRoll[saved.BaseStats.Count];
        for (int i = 0; i < rolls.Length; i++)
            rolls[i] = new BaseStatRoll((StatType)saved.BaseStats[i].StatType, saved.BaseStats[i].Roll);
        return rolls;
    }

    private static TalismanItem LoadTalisman(Save.V16.Item saved, IStuff stuff)
    {
        TalismanKeys row = SavedRow<TalismanKeys>(saved, stuff);
        var rarity = (RarityEnum)saved.Rarity;
        LevelContainer levels = TalismanLevel(saved.Level, saved.Points, rarity, stuff.Get<TalismanBonuses>().WithKey(saved.Key), stuff);

        return new TalismanItem(
            saved.Id, row.Key, graphicKey: row.ArtKey, rarity, weight: stuff.GlobalVariables.Car.TalismanWeight, levelContainer: levels,
            saved.Perks, stats: GetActualShopTalismanStats(saved, stuff), saved.IsLocked, row.TalismanGroup);
    }
}
