using Brassfold.Cinderlot.Lib.Data;
using static Brassfold.Cinderlot.Lib.Data.Data;

namespace Brassfold.Cinderlot.Tests.Records;

/// <summary>
/// Creates the record of a player who has data in every field, except for those of an arena battle and unused ones. Most keys are from the
/// given tables.
/// </summary>
/// <remarks>The first car is on a mission, the second one is free, and the third one is on the map during a battle.</remarks>
public sealed partial class FullRecord
{
    public const int CarOnMap = 2;

    private readonly IStuff stuff;
    private readonly Mapper mapper;
    private readonly ItemFactory items;
    private readonly Player player;
    private readonly long now;

    private FullRecord(IStuff stuff, TimeProvider clock)
    {
        this.stuff = stuff;
        mapper = new Mapper(stuff, clock);
        items = mapper.Services.ItemFactory;
        player = new Player(mapper.Services);
        now = clock.UtcNow().Ticks;
    }

    private IdGenerator Ids => player.IdGenerator;

    public static SavedPlayer Create(IStuff stuff, TimeProvider clock, int freeHeroes = 3, int equipment = 12) =>
        new FullRecord(stuff, clock).Write(freeHeroes, equipment);

    private SavedPlayer Write(int freeHeroes, int equipment)
    {
        FillModel(equipment);
        SavedPlayer record = mapper.Store(player);
        record.Heroes.Clear();
        record.Heroes.Add(Heroes(freeHeroes));
        record.Loot.Add(Goods());
        record.Hospital = new([new(new(now, TimeSpan.TicksPerHour), Heroes(1)[0])], Heroes(1));

        AddTown(record);
        AddShop(record);
        AddExpedition(record);
        AddQuests(record);
        AddAccount(record);
        record.IdGenerator = new(Ids.LastHeroId, 40, lastEquipId: 3, Ids.LastItemId, 5, Ids.LastOfferId, 6, lastRecruitId: 7);
        return record;
    }

    // Adds data that the game rules create: items, offers and daily tasks.
    private void FillModel(int equipment)
    {
        Item[] stacks =
        [
            items.CreateCraftMaterialItem(stuff.Get<StuffCraftMaterial>()[0].Key, 7, Ids),
            items.CreateChestItem(stuff.Get<ChestKey>()[0].Key, 2, Ids),
            items.CreateQuestItem("questitem_medkit", 3, Ids),
            items.CreateContractItem(stuff.Get<TavernContracts>()[0].Key, 4, Ids),
            items.CreateBlueprintItem(stuff.Get<CraftItemBlueprintMap>()[0].Key, 5, Ids),
            items.CreateNaniteItem(stuff.Get<CraftNaniteKeys>()[0].Key, 6, Ids),
        ];
        player.Inventory.Put([.. stacks, Talisman(), .. Enumerable.Range(0, equipment).Select(Equipment)], force: true);

        player.Shop.Refresh(player);
        foreach (ShopSpecialOffersKeys row in stuff.Get<ShopSpecialOffersKeys>().Where(row => !row.DailyOffer))
            player.Shop.TryAddSpecialOffer(row, player);
        player.Arena.Shop.TryRefresh(player);
        player.DailyQuests.UpdateQuests(new DateTime(now), player.DungeonLevel);
    }

    private EquipmentItem Equipment(int number)
    {
        Table<StuffEquipUniqueKeys> unique = stuff.Get<StuffEquipUniqueKeys>();
        Table<EquipmentCommonTable> common = stuff.Get<EquipmentCommonTable>();
        return number % 4 == 3
            ? items.CreateUniqueEquipmentItem(unique[number % unique.Count].Key, blacksmithLevel: 2, Ids, player.Random)
            : items.CreateCommonEquipmentItem(
                common[number % common.Count].Key, RarityEnum.Rare, blacksmithLevel: 2, Ids,
                [Affix("affix_strength_rare", "mod_strength_rare"), Affix("affix_critical_common", "mod_crit_common")]);

        // With a roll of 0.5, these bonuses are integers, so they need not be rounded. A conversion to the fixed stats of older versions
        // and back therefore loses nothing.
        AffixInfo Affix(string key, string mod) =>
            new(stuff.Get<EquipmentAffix>().Row(key).Id, key, stuff.Get<CraftModKeyTable>().Row(mod).Id, mod) { Roll = 0.5m };
    }

    private TalismanItem Talisman() => items.CreateTalismanItem("talisman_tutorial_base", Ids, player.Random);

    private List<Save.V16.Item> Goods() => ItemsFactory.GetItems([Equipment(0), items.CreateModItem("mod_crit_common", 2, Ids)]);

    private Save.V16.Hero[] Heroes(int count) => [.. Enumerable.Range(0, count).Select(Hero)];

    private Save.V16.Hero Hero(int number)
    {
        Table<TutorialStartSquad> looks = stuff.Get<TutorialStartSquad>();
        Hero hero = HeroFactory.Create(looks[number % looks.Count].Aperance, RarityEnum.Rare, Ids, stuff, player.Random);
        while (!hero.MasterLevelUpgradeRequired)
            hero.LevelUp();
        hero.PromoteHero(hero.OfferedClasses.First());
        hero.EquipEquipment(1, Equipment(0));
        hero.EquipTalisman(0, Talisman());
        hero.Health = hero.MaxHealth - 1.5m;
        hero.CurrentCValue = 0.25m;
        hero.IsAutoControl = true;
        hero.SelectedTactic = 1;

        Save.V16.Hero record = ConvertHeroToSave(hero);
        record.ResidualUnallocatedPoints = 0.5m;
        return record;
    }

    private void AddAccount(SavedPlayer record)
    {
        record.IsNameSelected = true;
        record.ApplyedPromocodes.Add("notLate");
        record.AdMarathon = new(17);
        record.Tutorial.Add((int)TutorialEnum.tutorial_hospital, 2);
        record.PvpEnergyLastUpdate.LastTime = now - 123;
        record.BattleAnalyzer = new(new(now, TimeSpan.TicksPerHour), new(seed: 42, step: 9), tutorialPassed: true);
        record.AdCooldowns.Add(stuff.Get<AdCooldownsMap>().Select(row => new Save.V7.AdCooldown(row.AdvertismentID, (ulong)now, 1)));
        record.AdCooldownsGlobal[0].LastViewTime = (ulong)now;
        record.AdCooldownsGlobal[0].ViewCount = 30;
        foreach (CurrencyEnum currency in Enum.GetValues<CurrencyEnum>())
            record.Currencies[(int)currency] = 10_000 + (int)currency;

        Save.V16.Item talisman = record.Inventory.Items.TalismanItems[0];
        talisman.Points = 1;
        talisman.IsLocked = true;
        talisman.Perks.Add("perk_of_old");
        Save.V16.Item reforged = record.Inventory.Items.EquipmentItems[0];
        reforged.MercyPoints = 2;
        reforged.IsLocked = true;
        reforged.Nanite = stuff.Get<CraftNaniteKeys>()[0].Id;
        record.Inventory.Items.EquipmentItems.Add(new Save.V16.Item
        {
            Type = (int)ItemEnum.EquipmentItem,
            Id = Ids.GenerateItemId(),
            Key = reforged.Key,
            BSLevel = 2,
            IsReliquary = true,
            Stats = { new Save.V12.Stat((int)StatType.FirePower, 999m) },
        });
    }
}
