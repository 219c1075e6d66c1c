using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Tests.Play;

namespace Cinderlot.Gallery;

/// <summary>Fills the game of a player with items, so that every window has something to show.</summary>
internal sealed class RichPlayer(Seed seed, TimeProvider clock, bool speaksRussian)
{
    private static readonly string[] Items =
    [
        "chest_unsold_lot", "chest_pile_of_trash", "salvage_fuel_1", "salvage_fuel_2", "salvage_parts_1", "material_plate_common",
        "material_leather_common", "mod_random_common", "mod_strength_common", "nanite_red_rare", "nanite_blue_rare", "contract_rare",
        "questitem_manual", "questitem_medkit", "questitem_worry_cell",
    ];

    private static readonly (string Key, RarityEnum Rarity, string[] Mods)[] Gear =
    [
        ("weapon_quiet_crossbow", RarityEnum.Uncommon, ["mod_dexterity_rare", "mod_hitchance_rare", "mod_speed_rare"]),
        ("weapon_loud_pistol", RarityEnum.Epic, ["mod_dexterity_rare"]), ("weapon_large_syringe", RarityEnum.Legendary, []),
        ("weapon_stop_sign", RarityEnum.Common, []), ("armor_road_vest", RarityEnum.Legendary, []),
        ("armor_door_coat", RarityEnum.Epic, []), ("armor_oven_apron", RarityEnum.Rare, []), ("armor_road_vest", RarityEnum.Uncommon, []),
        ("jewelry_slow_watch", RarityEnum.Epic, []), ("jewelry_laurel_hat", RarityEnum.Rare, []),
        ("jewelry_sunday_boots", RarityEnum.Uncommon, []), ("jewelry_slow_watch", RarityEnum.Common, []),
    ];

    private static readonly string[] Loot =
        ["salvage_fuel_1", "salvage_fuel_2", "salvage_scrap_1", "salvage_parts_1", "salvage_electronics_1", "chest_pile_of_trash"];

    private static readonly (string Look, RarityEnum Rarity, int Level, int Minutes)[] Patients =
        [("hero_tech_w", RarityEnum.Epic, 18, 134), ("hero_medic_m", RarityEnum.Rare, 12, 52), ("hero_gunner_w2", RarityEnum.Common, 4, 9)];

    private Player Player => seed.Player;

    public void Fill()
    {
        seed.Veteran().NamedHeroes().Named().Set(CurrencyEnum.Soft, 48_200).Set(CurrencyEnum.Hard, 1385).Set(CurrencyEnum.Exp, 126_000)
            .Set(CurrencyEnum.VictoryToken, 1480);
        Player.Garage.UnlockAll();
        Player.Tavern.Level = 5;
        Player.Arena.Calibration.Done = true;
        Player.Arena.Elo = 1548;
        Player.Arena.UpdateCommonLeague();
        Player.Shop.Vendor.AddExperience(2_000, out _);
        Player.BattleAnalyzer.AddActivityTime(14 * 60);
        foreach (string offer in (string[])["offer_road_pack", "offer_worrier", "offer_field_surgeon"])
            Player.Shop.TryAddSpecialOffer(seed.Stuff.Get<ShopSpecialOffersKeys>().Row(offer), Player);

        Player.Avanpost.FameLevel.AddPoints(1_900);
        foreach ((int number, Faction faction) in Player.Avanpost.Factions.Index()) faction.RelationShipLevel.AddPoints(60 + number * 190);

        FillManor();
        FillWarehouse();
        FillHospital();
        FillGarage();
    }

    /// <summary>Upgrades the manor, adds workplaces and workers, and sets the stored amount of each resource.</summary>
    private void FillManor()
    {
        while (Player.Manor.Level < 4) Player.Manor.LevelUp();
        foreach ((ResourceEnum resource, int places, int workers, int amount) in ((ResourceEnum, int, int, int)[])
        [
            (ResourceEnum.Fuel, 5, 0, 148), (ResourceEnum.Scrap, 3, 2, 300), (ResourceEnum.Parts, 4, 1, 900),
            (ResourceEnum.ElectronicParts, 3, 2, 60), (ResourceEnum.RareOre, 0, 0, 15),
        ])
        {
            Player.Manor.GetBuilding(resource).AddMaxWorkers(places);
            Player.Manor.AddWorkers(resource, workers);
            seed.Set(resource, amount);
        }
    }

    private void FillWarehouse()
    {
        foreach ((int number, string item) in Items.Index()) seed.Give(item, amount: 2 + number * 5 % 7);
        foreach (string unique in (string[])["unique_pistol", "talisman_lighter", "talisman_good_bone"]) seed.Give(unique);
        foreach ((string key, RarityEnum rarity, string[] mods) in Gear) seed.GiveEquipment(key, rarity, mods);
    }

    private void FillHospital()
    {
        foreach ((string look, RarityEnum rarity, int level, int minutes) in Patients)
            Player.Hospital.AddHeroFromSave(Hire(look, rarity, level), new TimerInterval(clock, TimeSpan.FromMinutes(60 + minutes)));
    }

    /// <summary>
    /// Adds cars that are on missions or wait to be unloaded. The first car stays free, because the gallery drives to the map with it.
    /// </summary>
    private void FillGarage()
    {
        DateTime now = clock.GetUtcNow().UtcDateTime.AddHours(1); // the gallery first waits an hour for special offers
        while (Player.Garage.Cars.Count < 4) Player.Garage.AddCar(new Car("", maxWeight: 40, Player.IdGenerator));
        Car back = Send(1, speaksRussian ? "Громкий чайник" : "Loud Kettle", CarState.WaitForUnload, "hero_defender_w2");
        Send(2, speaksRussian ? "Тётя Коза" : "Aunt Goat", CarState.OnMission, "hero_bomber_m2", now.AddMinutes(-1));
        Send(3, speaksRussian ? "Терпеливый четверг" : "Patient Thursday", CarState.OnMission, "hero_gunner_m2", now.AddMinutes(112));
        Accept("mission_odd_1", "faction_horde", car: 2);
        Accept("mission_odd_3", "faction_newage", car: 3);
        Player.Avanpost.UpdateMissionsCounter();
        Player.Avanpost.MissionsCounter = Player.Avanpost.ActiveMissions.Count;

        foreach ((int number, string find) in Loot.Index())
        {
            Player.Loot.Put([seed.Create(find, 2)]);
            back.Trunk.Put(seed.Create(find, 1 + number % 4));
        }

        seed.Load(1, "armor_door_coat").Load(1, "jewelry_slow_watch").Load(1, "weapon_loud_pistol");
        back.Trunk.AddSoft(860);
        back.Trunk.AddExp(1240);
    }

    private Car Send(int index, string name, CarState state, string look, DateTime end = default)
    {
        Car car = Player.Garage.Cars[index];
        car.Name = name;
        car.SetState(state, end.Ticks);
        car.SetReservedHeroes([Hire(look, RarityEnum.Uncommon, level: 8)]);
        return car;
    }

    private void Accept(string job, string faction, int car) =>
        Player.Avanpost.ActiveMissions.Add(new ActiveMission(job, faction, Player.Garage.Cars[car].ReturningTime, car, [], 10, 10, []));

    private Hero Hire(string look, RarityEnum rarity, int level)
    {
        Hero hero = HeroFactory.Create(look, rarity, Player.IdGenerator, seed.Stuff, Player.Random, Player.AllHeroes);
        while (hero.Level < level) hero.LevelUp();
        return hero;
    }
}
