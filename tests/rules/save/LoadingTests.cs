using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Lib.Model.Arena;
using Brassfold.Cinderlot.Lib.Model.Quests;
using Brassfold.Cinderlot.Lib.Model.Shop;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Tests.Records;
using Google.Protobuf;
using Google.Protobuf.WellKnownTypes;
using Zelkor.ZelkorLib.Data.Backend;
using Save = Brassfold.Cinderlot.Lib.Save;

namespace Brassfold.Cinderlot.Tests.Rules.Saves;

/// <summary>Loads saves with content that the current version would not write.</summary>
public sealed class LoadingTests
{
    private readonly Game game = Game.Register();
    private readonly SavedPlayer record;

    public LoadingTests() => record = FullRecord.Create(game.Stuff, game.Host.Time);

    [Theory]
    [MemberData(nameof(RoundTripTests.Versions), MemberType = typeof(RoundTripTests))]
    public async Task A_player_can_log_in_with_an_old_save_that_contains_nothing_except_gems(int version)
    {
        IMessage empty = OldRecord.Complete(OldRecord.Of(record, version, game.Stuff).Descriptor.Parser.ParseFrom(ByteString.Empty));
        ((IDictionary<int, int>)empty.Descriptor.Fields["Currencies"].Accessor.GetValue(empty)).Add((int)CurrencyEnum.Hard, 7);
        game.Account.Store(empty, new Version(1, version));

        await game.LoginAsync();
        await game.LoginAgainAsync();

        Assert.Equal((false, 7, 2), (game.Snapshot.NewPlayer, game.Balance(CurrencyEnum.Hard), game.Player.Garage.Cars.Count));
    }

    [Theory]
    [InlineData(false, "Tavern", "Hospital", "DailyQuests", "BattleProcessor", "PvpEnergyLastUpdate", "BattleAnalyzer", "AdMarathon")]
    [InlineData(false, "Arena")] // very old saves contain no arena
    [InlineData(true, "Inventory")]
    [InlineData(true, "Inventory.Items")]
    [InlineData(true, "Garage")]
    [InlineData(true, "IdGenerator")]
    [InlineData(true, "Manor")]
    [InlineData(true, "Services")]
    public async Task A_save_can_be_loaded_if_it_lacks_only_parts_that_the_game_can_create_again(bool isRejected, params string[] missing)
    {
        foreach (string part in missing) Clear(record, part.Split('.'));

        Exception? error = await Record.ExceptionAsync(LoginAsync);
        await game.Connection.CloseAsync();

        Assert.Equal(isRejected, error is InvalidDataException);
        Assert.Equal(isRejected ? 0 : 1, game.Account.Saves);

        static void Clear(IMessage message, string[] path)
        {
            var field = message.Descriptor.Fields[path[0]].Accessor;
            if (path.Length == 1) field.Clear(message);
            else Clear((IMessage)field.GetValue(message), path[1..]);
        }
    }

    [Theory]
    [InlineData(1, 1, "", "Save version mismatch. Data: {0} Current: {1}")]
    [InlineData(1, 0, "{2}1", "Lib version mismatch. Data: {2}1 Current: {2}")]
    [InlineData(1, 0, "7", "Can not parse LibVersion in player save")]
    [InlineData(1, 0, "1.22", null)]
    [InlineData(0, 0, "", null)]
    public async Task A_save_from_a_newer_version_is_rejected_and_stays_unchanged(
        int major, int newerBy, string libVersion, string? expectedError)
    {
        Version newest = VersionProvider.Newest;
        Version stored = new(major, newest.Minor + newerBy);
        Version running = LibVersionProvider.GetActualLibVersion();
        record.LibVersion = string.Format(libVersion, stored, newest, running);
        game.Account.Store(record, stored);

        Exception? error = await Record.ExceptionAsync(game.LoginAsync);
        await game.LogoutAsync();

        Assert.Equal(expectedError is null ? null : string.Format(expectedError, stored, newest, running), error?.Message);
        Assert.Equal(expectedError is null ? (newest, 1) : (stored, 0), (game.Account.DataVersion, game.Account.Saves));
    }

    [Fact]
    public async Task If_a_save_contains_an_unknown_item_the_login_fails_and_the_save_stays_unchanged()
    {
        record.Loot[0].Key = "gone";

        await Assert.ThrowsAnyAsync<Exception>(LoginAsync);
        await game.Connection.CloseAsync();

        Assert.Contains("[libd] Data loading exception", Assert.Single(game.Host.Log.Errors));
        Assert.Equal(0, game.Account.Saves);
    }

    [Fact]
    public async Task Rows_removed_from_the_tables_do_not_prevent_a_login()
    {
        record.AdCooldowns.Add(new Save.V7.AdCooldown("gone", 1, 1));
        record.AdCooldownsGlobal.Add(new Save.V7.AdCooldown("gone", 1, 1));
        record.Garage.LocationAvailable.Add("gone", 9);
        record.Avanpost.Factions.Add(new Save.Faction("gone", 1, 1));
        record.Downtown.UnlockedBuildings.Add(99);
        record.Resources.Add(new Save.V8.ResourceItem(99, 1));
        record.Manor.Buildings.Add(new Save.V8.Building(99, 1, 1, 1));
        record.Manor.Buildings[0].Level = 999;
        record.Shop.SpecialStock.Offers.Add(new Save.V16.Offer { Type = (int)OfferEnum.SpecialOffer, Key = "gone", Id = 9_000 });
        record.Shop.PurchasedOffersTimeLimited.Add(new Save.V7.GoldLimit("gone", 1, 1));
        record.Shop.ManualRefreshIndex[(int)ServiceTypeEnum.shop_refresh_soft] = 999;
        record.Arena.ManualRefreshIndex[(int)ServiceTypeEnum.pvp_shop_refresh_hard] = 999;
        record.Arena.ManualRefreshIndex[(int)ServiceTypeEnum.pvp_shop_refresh_vtokens] = 0;
        record.Workshop.Drawings.Add("gone");
        record.Workshop.Blueprints.Add("gone");
        record.Tavern.Recruits.Add(new Save.V2.Recruit(9_001, "gone", "gone", 1, "Nobody", false));
        record.ABTesting[0].GroupID = "gone";
        record.ABTesting[1].TargetID = "gone";
        record.ABTesting[2].GroupID = "irrelevant"; // not in the tables, but still valid
        record.Quests.First(quest => quest.State != (int)QuestStateEnum.Complete).Current = 60_000;

        await LoginAsync();

        string[] lines = [.. game.Host.Log.Lines.Select(line => line.Text).Where(text => text.EndsWith("no longer exists in the game"))];
        Assert.All(lines, line => Assert.StartsWith($"The record of player {game.Account.Id} contained ", line));
        Assert.Equal(
            """
            advertisement "gone", advertisements "gone", blueprint "gone", building "99", design "gone", faction "gone",
            limited offer "gone", location "gone", offer "gone", quest stage "655:60000", recruit "gone",
            resource "99", store "99", test group "gone/old_ftue", test group "tutorial_ftue/gone"
            """.ReplaceLineEndings(" "),
            string.Join(", ", lines.Select(line => line.Split([" contained ", ", which"], StringSplitOptions.None)[1]).Order()));
        StuffBarrackStorage highest = game.Stuff.Get<StuffBarrackStorage>()[^1];
        ManorBuilding store = game.Player.Manor.Buildings[ResourceEnum.Fuel];
        Assert.Equal((highest.Level, highest.Capacity[ResourceEnum.Fuel]), (store.Level, store.Capacity));
    }

    [Fact]
    public async Task Saved_offers_and_missions_disappear_if_their_rows_were_removed_from_the_tables()
    {
        Save.V16.Stock[] stocks = [record.Shop.SoftCommonStock, record.Shop.HardCommonStock, record.Arena.ShopStock];
        ulong[][] valid = [.. stocks.Select(stock => stock.Offers.Select(offer => offer.Id).ToArray())];
        ulong[] special = [.. record.Shop.SpecialStock.Offers.Select(offer => offer.Id)];
        record.Arena.ShopUpdateTimer = new(game.Host.Time.GetUtcNow().UtcTicks);
        ulong[] jobs = [.. record.Avanpost.AvailableMissions.Select(job => job.Id)];

        var design = new Save.V16.OfferContent { Type = (int)OfferContentEnum.DrawingOfferContent, DrawingKey = "gone" };
        foreach (Save.V16.Stock stock in stocks)
            stock.Offers.Add(new Save.V16.Offer { Id = 9_000, Price = new(), OfferContent = { design } });
        record.Shop.HardCommonStock.Offers.Add(
            new Save.V16.Offer { Id = 9_001, Price = new(), Key = "gone", LimitType = (int)OfferLimitType.Gold });
        record.Shop.SpecialStock.Offers.Add(new Save.V16.Offer
        {
            Id = 9_003,
            Type = (int)OfferEnum.SpecialOffer,
            Key = "offer_of_the_day",
            DailyOffer = true,
            DailyOfferIndex = 99,
            EndTime = game.Host.Time.GetUtcNow().AddHours(1).UtcTicks,
        });
        record.Avanpost.AvailableMissions.Add(new Save.V16.AvailableMission { Id = 9_002, Items = { new Save.V16.Item { Key = "gone" } } });

        await LoginAsync();

        Assert.Equal(valid, [
            .. new[] { game.Player.Shop.SoftCommonStock, game.Player.Shop.HardCommonStock, game.Player.Arena.Shop.Offers }
                .Select(stock => stock.CurrentObjects.Select(offer => offer.Id).ToArray()),
        ]);
        Assert.Equal(special, game.Player.Shop.SpecialStock.CurrentObjects.Select(offer => offer.Id));
        Assert.Equal(jobs, game.Player.Avanpost.AvailableMissions.CurrentObjects.Select(job => job.Id));
    }

    [Fact]
    public async Task A_save_with_invalid_levels_and_counters_can_still_be_loaded_and_saved()
    {
        record.Shop.ManualRefreshIndex[(int)ServiceTypeEnum.shop_refresh_hard] = 0;
        record.Tavern.UpdateCounters[(int)CurrencyEnum.Hard] = 0;
        record.Workshop.Drawings.Add(record.Workshop.Drawings[0]);
        record.Workshop.Blueprints.Add(record.Workshop.Blueprints[0]);
        record.Avanpost.NextRefreshDateTime = long.MaxValue;
        record.Heroes[0].Level = -1;
        record.Heroes[0].MasterLevel = 0;

        await LoginAsync();
        await game.LoginAgainAsync();

        Hero hero = game.Player.FindHero(record.Heroes[0].Id);
        Assert.Equal((1, 1), (hero.Level, hero.MasterLevel));
    }

    [Fact]
    public async Task A_damaged_arena_profile_does_not_prevent_a_login()
    {
        await LoginAsync();
        await game.LogoutAsync();
        var noHero = new BytesValue { Value = ByteString.CopyFrom(0) };
        var damaged = new PlayerPublicProfileChange<BytesValue>(ArenaProfiles.ProfileType, noHero);
        damaged.Index.IndexInt.AddRange([ArenaProfiles.SaveVersion, game.Player.Arena.CurrentSeason, 1234, 1, 1, 1]);
        await game.Account.UpdatePublicProfileAsync(damaged);

        await game.LoginAsync();

        Assert.Equal(1234, game.Player.Arena.Elo);
    }

    [Fact]
    public async Task A_car_outside_a_changed_map_is_moved_to_a_passable_cell()
    {
        record.Map.CurrentMap.PlayerPosition = new(500, -1);
        record.BattleProcessor = null;

        await LoginAsync();

        MapInfo map = game.Player.Map.Current!;
        Assert.Equal((true, false), (map.IsPassable(map.PlayerPosition), map.Corrupted));
    }

    [Fact]
    public async Task Quest_markers_in_a_wall_of_a_changed_map_are_moved_to_free_cells()
    {
        Save.V5.CurrentMap saved = record.Map.CurrentMap;
        var empty = new MapInfo(saved.Key, 0, 0, 0, default, game.Stuff.GetLocationSettings(saved.Key));
        IEnumerable<Int2> open = empty.Cells.Where(empty.IsPassable).OrderBy(cell => cell.x + cell.y);
        Save.Position[] nearest = [.. open.Take(3).Select(cell => new Save.Position(cell.x, cell.y))];
        Save.V5.QuestChip marker = saved.Quests.Single();
        marker.Position = new(0, 0);
        saved.Quests.Add(marker.Clone());
        saved.Quests.Add(new Save.V5.QuestChip(marker) { Position = nearest[0] });
        saved.Monsters[0].Position = nearest[1];
        saved.PlayerPosition = nearest[2];
        record.BattleProcessor = null;

        await LoginAsync();

        MapInfo map = game.Player.Map.Current!;
        Int2[] occupied = [map.PlayerPosition, .. map.GetAllChips.Select(chip => chip.Position)];
        Assert.Equal(5, occupied.Distinct().Count(map.IsPassable));
    }

    /// <summary>The client cannot drive if it finds monsters outside the map.</summary>
    [Fact]
    public async Task Monsters_outside_a_changed_map_are_removed()
    {
        int monsters = record.Map.CurrentMap.Monsters.Count;
        record.Map.CurrentMap.Monsters[0].Position = new(500, 0);

        await LoginAsync();

        Assert.Equal(monsters - 1, game.Player.Map.Current!.Monsters.Count);
    }

    [Fact]
    public async Task A_car_in_a_removed_location_returns_to_town()
    {
        record.Map.CurrentMap.Key = "gone";

        await LoginAsync();

        Assert.Equal((false, null), (game.Snapshot.Map.OnMap, game.Snapshot.BattleInitData));
        Assert.Equal(CarState.WaitForUnload, game.Player.Garage.Cars[FullRecord.CarOnMap].State);
        Assert.Equal(2, game.Player.Hospital.HeroesHealing.Count);
    }

    [Theory]
    [InlineData(BattleStateEnum.Map, 999ul)] // the saved squad contains a hero who no longer exists
    [InlineData(BattleStateEnum.Arena, 999ul)]
    [InlineData(BattleStateEnum.Arena, null)] // the saved squad contains the same hero twice
    public async Task A_battle_without_a_valid_squad_is_cancelled(BattleStateEnum state, ulong? firstHero)
    {
        Save.V12.BattleProcessor battle = record.BattleProcessor;
        battle.BattleState = (int)state;
        battle.Heroes[0].Id = firstHero ?? battle.Heroes[1].Id;

        await LoginAsync();

        Assert.Null(game.Snapshot.BattleInitData);
    }

    [Fact]
    public async Task A_saved_monster_squad_that_no_longer_exists_is_replaced_by_the_one_of_its_quest_or_removed()
    {
        (ushort quest, Spawn foe) = (
            from sender in game.Stuff.Quests
            from node in sender.Values
            let spawn = node.GetInfo().Spawn?.FirstOrDefault()
            where spawn is { SpawnType: SpawnTypeEnum.Enemy }
            select (sender.ID, spawn)).First();
        record.Quests.Single(saved => saved.ID == quest).Spawns.Add(
        [
            new() { ID = foe.NodeID, EntityID = "renamed", LocationID = "elsewhere" },
            new() { ID = 60_000, EntityID = "gone", LocationID = "elsewhere" },
        ]);
        record.Map.CurrentMap.Monsters.Add(
        [
            new() { Key = "renamed", Position = new(1, 1), SpawnerID = IDResolver.GetUID(quest, foe.NodeID) },
            new() { Key = "gone", Position = new(1, 1) },
        ]);
        Save.V16.Quest fight = record.Quests.First(saved => saved.Battle is not null);
        fight.Battle.EnemyID = "renamed";
        record.BattleProcessor.BattleMap.Monster = new() { Key = "renamed" };

        await LoginAsync();

        Player player = game.Player;
        Assert.Equal([foe.EntityID], player.Quests.Find(quest)!.Info.Spawn!.Select(spawn => spawn.EntityID));
        Assert.Equal([foe.EntityID], player.Map.Current!.Monsters.Where(chip => chip.Position == new Int2(1, 1)).Select(chip => chip.Key));
        string? opponent = game.Stuff.Quests.Single(known => known.ID == fight.ID)[(ushort)fight.Current].GetInfo().Battle?.Key;
        Assert.Equal((opponent, opponent), (player.Quests.GetBattleInfo()?.Key, player.Battle.Monster?.Key));
    }

    [Fact]
    public async Task Free_heroes_and_healed_patients_always_have_full_health_after_a_login()
    {
        record.Heroes[0].Health = 0m;
        Save.V17.HeroInfo patient = record.Hospital.HeroesHealing[0];
        patient.Hero.Health = 0m;
        patient.HealTimer.LastTime = 1;

        await LoginAsync();

        Assert.Equal(patient.Hero.Id, game.Player.Heroes[^1].Id);
        Assert.All(game.Player.Heroes, hero => Assert.Equal(hero.MaxHealth, hero.Health));
    }

    [Fact]
    public async Task A_crew_never_has_more_than_its_maximum_health_after_an_update()
    {
        Save.V16.Car car = record.Garage.Cars.First(car => car.ReservedHeroes.Count > 0);
        car.ReservedHeroes[0].Health = 1_000_000m;

        await LoginAsync();

        Hero hero = game.Player.FindHero(car.ReservedHeroes[0].Id);
        Assert.Equal(hero.MaxHealth, hero.Health);
    }

    [Fact]
    public async Task After_an_update_of_the_class_tables_saved_heroes_and_recruits_are_like_new_ones()
    {
        record.Heroes[0].ClassWeapon = "older";
        record.Heroes[0].Role = (int)CharacterRoleEnum.Boss;
        Save.V2.Recruit offered = record.Tavern.Recruits[0];
        offered.ClassKey = game.Stuff.Get<StuffHeroClass>().First(row => row.Key != offered.ClassKey).Key;

        await LoginAsync();

        Hero hero = game.Player.Heroes[0];
        StuffHeroClass heroClass = game.Stuff.Get<StuffHeroClass>().Row(hero.Class);
        Assert.Equal((heroClass.ClassWeapon, heroClass.Role), (hero.ClassWeapon, hero.Role));
        Recruit recruit = game.Player.Tavern.Recruits.CurrentObjects.First();
        Assert.Equal(game.Stuff.Get<CharacterAppearance>().Row(recruit.AppearanceKey).Class, recruit.ClassKey);
    }

    [Fact]
    public async Task If_two_saved_heroes_have_the_same_id_only_the_stronger_one_is_kept()
    {
        Save.V16.Hero weak = record.Heroes[0];
        Save.V16.Hero strong = record.Garage.Cars[0].ReservedHeroes[0];
        strong.Id = weak.Id;
        strong.Stats[(int)StatType.Strength] = 9000m;
        record.Inventory.Items.EquipmentItems.Add([weak.EquipmentItems[1], strong.EquipmentItems[1]]);

        await LoginAsync();

        Hero survivor = Assert.Single(game.Player.HeroGroups.SelectMany(group => group), hero => hero.Id == weak.Id);
        Assert.Equal((strong.Name, survivor), (survivor.Name, game.Player.Heroes[^1]));
        Assert.Equal(
            [true, true, false, false],
            new[] { weak.EquipmentItems[1], weak.TalismanItems[0], strong.EquipmentItems[1], strong.TalismanItems[0] }
                .Select(item => game.Player.Inventory.Contains(item.Id)));
    }

    [Fact]
    public async Task A_talisman_in_a_slot_that_its_hero_does_not_have_is_moved_to_a_free_slot()
    {
        Save.V16.Hero hero = record.Heroes[0];
        Save.V16.Item talisman = hero.TalismanItems[0];
        int slots = game.Stuff.Get<StuffHeroClass>().Row(hero.ClassKey).TalismanAmount;
        hero.TalismanItems.Clear();
        hero.TalismanItems[slots] = talisman;

        await LoginAsync();

        KeyValuePair<int, TalismanItem> only = Assert.Single(game.Player.Heroes.Single(each => each.Id == hero.Id).Talismans.Items);
        Assert.Equal((0, talisman.Id), (only.Key, only.Value.Id));
    }

    [Fact]
    public async Task A_player_whose_save_contains_no_test_groups_continues_the_tutorial_that_he_has_started()
    {
        record.ABTesting.Clear();
        record.Tutorial.Add((int)TutorialEnum.tutorial_2_map, 1);

        await LoginAsync();

        Assert.Equal(
            ["tutorial_ftue_new", "irrelevant", "irrelevant", "irrelevant", "irrelevant"],
            game.Player.ABTesting.GetVariants().Select(variant => variant.GroupID));
    }

    private Task LoginAsync()
    {
        game.Account.Store(record, VersionProvider.Newest);
        return game.LoginAsync();
    }
}
