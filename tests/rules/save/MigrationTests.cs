using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Lib.Data;
using Google.Protobuf;
using static Brassfold.Cinderlot.Model.TutorialEnum;
using static Brassfold.Cinderlot.Tests.Rules.Saves.OldWorld;
using Convert = Brassfold.Cinderlot.Lib.Data.Convert;
using Save = Brassfold.Cinderlot.Lib.Save;

namespace Brassfold.Cinderlot.Tests.Rules.Saves;

/// <summary>Tests of the migrations that do more than copy fields.</summary>
public sealed class MigrationTests
{
    private const string IncorrectRifle = "weapon_rifleman_pvp_1";

    [Fact]
    public void Available_mercenaries_in_an_old_save_become_recruits()
    {
        SavedPlayer record = Upgrade(new Save.Player
        {
            AvailableMercenaries = { new Save.Hero(), new Save.Hero(), new Save.Hero { ApperanceKey = "look", Rarity = 2 } },
            IdGenerator = new() { LastEquipId = 90, LastItemId = 40 },
        });

        Assert.Equal([0ul, 1, 2], record.Tavern.Recruits.Select(recruit => recruit.Id));
        Assert.Equal(new Save.V2.Recruit { Id = 2, AppearanceKey = "look", Rarity = 2 }, record.Tavern.Recruits[2]);
        Assert.Equal((2ul, 90ul), (record.IdGenerator.LastRecruitId, record.IdGenerator.LastItemId));
    }

    [Theory]
    [InlineData(tutorial_hire, 8, tutorial_hire, 9)]
    [InlineData(tutorial_hire, 7, tutorial_hire, 7)]
    [InlineData(tutorial_map, 7, tutorial_map, 8)]
    [InlineData(tutorial_charinfo, 7, tutorial_charinfo, 4)]
    [InlineData(tutorial_charinfo, 8, tutorial_charinfo, 5)]
    [InlineData(tutorial_charinfo, 10, tutorial_charinfo, 6)]
    [InlineData(tutorial_charinfo, 9, tutorial_charinfoequip, 0)]
    [InlineData(tutorial_combat, 7, tutorial_2_combat, 7)]
    [InlineData(tutorial_combat, 6, tutorial_2_combat, 0)]
    public void Tutorial_stages_in_an_old_save_are_converted_to_the_current_stages(
        TutorialEnum saved, int stage, TutorialEnum upgraded, int expected) =>
        Assert.Equal(expected, Upgrade(new Save.Player { Tutorial = { [(int)saved] = stage } }).Tutorial.GetValueOrDefault((int)upgraded));

    [Fact]
    public async Task A_player_who_has_finished_the_old_hero_tutorial_does_not_repeat_the_equipment_tutorial()
    {
        Game game = await Storing(new Save.V4.Player { Tutorial = { [(int)tutorial_charinfo] = 10 } }).LoginAsync();

        Assert.Contains((int)TutorialGroupEnum.charinfoequip, game.Snapshot.TutorialsResponse.Completedgroups);
    }

    [Theory]
    [InlineData(1.5f, 1, 500_000_000)]
    [InlineData(-1.25f, -1, -250_000_000)]
    [InlineData(0.1f, 0, 100_000_000)]
    [InlineData(123.456f, 123, 456_000_000)]
    public void A_float_in_an_old_save_is_converted_to_the_shortest_matching_decimal_number(float value, long units, int nanos)
    {
        Assert.Equal(new Save.V4.DecimalValue(units, nanos), Convert.ToDecimal(value));
        Assert.Equal((decimal)value, (decimal)Convert.ToCommonDecimal(new(units, nanos)));
    }

    [Fact]
    public void Talismans_are_moved_from_equipment_slots_to_talisman_slots()
    {
        Save.Item Equipped(ItemEnum type, ulong id) => new() { Type = (int)type, Id = id };
        var hero = new Save.Hero
        {
            EquipmentItems =
            {
                [7] = Equipped(ItemEnum.TalismanItem, 30),
                [1] = Equipped(ItemEnum.EquipmentItem, 10),
                [6] = Equipped(ItemEnum.TalismanItem, 20),
            },
        };

        Save.V4.Hero upgraded = Convert.V3toV4(new Save.V3.Player { Heroes = { hero } }).Heroes[0];

        Assert.Equal([(1, 10ul, 0)], upgraded.EquipmentItems.Select(slot => (slot.Key, slot.Value.Id, slot.Value.Level)));
        Assert.Equal([(0, 20ul, 1), (1, 30ul, 1)], upgraded.TalismanItems.Select(slot => (slot.Key, slot.Value.Id, slot.Value.Level)));
    }

    [Fact]
    public void Ad_times_in_an_old_save_are_converted_to_cooldowns() =>
        Assert.Equal(new("map_force_evacuation", 5, 1), Assert.Single(Upgrade(new Save.V3.Player { EvacuateForAds = 5 }).AdCooldowns));

    [Fact]
    public void Resources_stored_in_the_buildings_of_an_old_save_become_resources_of_the_player()
    {
        SavedPlayer record =
            Upgrade(new Save.V7.Player { Manor = new() { Buildings = { new Save.Building { Type = 1, Count = 12.5f } } } });

        float tickets = World.Stuff.GlobalVariables.Arena.ArenaAttentionMax;
        Assert.Equal([(1, 12.5f), (10, tickets)], record.Resources.Select(resource => (resource.Type, resource.Amount)));
        // The old save has no time for the next production, so the calculated time of the last one would be negative. It must become 0.
        Assert.Equal(0, record.Manor.DeliveryTimer.LastTime);
    }

    [Fact]
    public void Available_locations_in_an_old_save_are_converted_to_location_flags()
    {
        string hidden = "location_tutorial";
        string visible = "location_greatplains";
        IStuff stuff = World.Edited(("Dungeons.csv", table => Regex.Replace(table, $"({hidden},.*)false", "$1true")));
        var garage = new Save.V6.Garage { LocationAvailable = { visible, "gone", hidden, visible } };

        SavedPlayer record = Upgrade(new Save.V10.Player { Garage = garage }, stuff);

        Assert.Equal(new Dictionary<string, int> { [visible] = 9, [hidden] = 5 }, record.Garage.LocationAvailable);
    }

    [Theory]
    [MemberData(nameof(Battles))]
    public void A_battle_in_an_old_save_continues_only_if_the_save_contains_enough_data(
        string name, IMessage record, BattleStateEnum expected) =>
        Assert.Equal((name, expected), (name, (BattleStateEnum)Upgrade(record).BattleProcessor.BattleState));

    public static TheoryData<string, IMessage, BattleStateEnum> Battles => new()
    {
        { "too old", new Save.V7.Player { BattleProcessor = new() { InBattle = true } }, BattleStateEnum.None },
        { "running", new Save.V8.Player { BattleProcessor = new() { InBattle = true } }, BattleStateEnum.Map },
        { "over", new Save.V8.Player { BattleProcessor = new() }, BattleStateEnum.None },
        { "nameless opponent", new Save.V11.Player { BattleProcessor = new() { BattleState = 2 } }, BattleStateEnum.None },
    };

    [Theory]
    [InlineData(IncorrectRifle, RarityEnum.Legendary, StatType.Accuracy, 100.01, 70)]
    [InlineData(IncorrectRifle, RarityEnum.Legendary, StatType.Accuracy, 100, 100)]
    [InlineData(IncorrectRifle, RarityEnum.Legendary, StatType.Evasion, 150, 150)]
    [InlineData(IncorrectRifle, RarityEnum.Epic, StatType.Accuracy, 150, 150)]
    [InlineData("Weapon_rifleman_pvp_1", RarityEnum.Legendary, StatType.Accuracy, 150, 150)]
    public void A_rifle_with_incorrect_stats_in_an_old_save_is_corrected_in_the_warehouse_and_on_heroes(
        string key, RarityEnum rarity, StatType stat, double value, int expected)
    {
        var model = new Save.V12.Item { Key = key, Rarity = (int)rarity, Stats = { new Save.V12.Stat((int)stat, (decimal)value) } };
        Save.V12.Item[] rifles = [model.Clone(), model.Clone(), model.Clone(), model.Clone()];
        Save.V12.Hero HeroWith(int rifle) => new() { EquipmentItems = { [1] = rifles[rifle] } };

        Convert.V13toV14(Convert.V12toV13(new Save.V12.Player
        {
            Inventory = new() { Items = new() { EquipmentItems = { rifles[0] } } },
            Heroes = { HeroWith(1) },
            DeadHeroes = { HeroWith(2) },
            Garage = new() { Cars = { new Save.V12.Car { ReservedHeroes = { HeroWith(3) } } } },
        }));

        Assert.All(rifles, rifle => Assert.Equal(expected, (decimal)rifle.Stats[0].Value));
    }

    [Fact]
    public void Dead_heroes_in_an_old_save_return_at_the_end_of_the_hero_list()
    {
        var record = new Save.V16.Player { DeadHeroes = { new Save.V16.Hero { Id = 1 } }, Heroes = { new Save.V16.Hero { Id = 2 } } };

        Assert.Equal([2ul, 1], Upgrade(record).Heroes.Select(hero => hero.Id));
    }

    [Fact]
    public async Task A_stack_that_has_the_same_id_as_another_item_gets_a_new_id()
    {
        Save.V16.Item Equipment(ulong id) => new() { Type = (int)ItemEnum.EquipmentItem, Id = id, Key = "weapon_second_hand_rifle" };
        string material = World.Stuff.Get<StuffCraftMaterial>()[0].Key;
        var stack = new Save.V16.Item { Type = (int)ItemEnum.CraftItem, Id = 7, Key = material, Count = 3 };
        Game game = await Storing(new Save.V19.Player
        {
            IdGenerator = new() { LastEquipId = 9, LastItemId = 8 },
            Garage = new() { Cars = { new Save.V16.Car { Loot = { Equipment(7), stack, Equipment(9) } } } },
            Inventory = new() { Items = new() { EquipmentItems = { Equipment(8) } } },
        }).LoginAsync();

        Assert.Equal([7ul, 10, 9], game.Player.Garage.Cars[0].Trunk.Items.Items.Select(item => item.Id));
        Assert.True(game.Player.Inventory.Contains(8));
    }

    [Theory]
    [InlineData("", "1st car,2nd car")]
    [InlineData("Car", "1st car,2nd car")]
    [InlineData("car,Car", "car,2nd car,Car")]
    public void Upgrading_an_old_save_inserts_a_new_car_after_the_first_one(string before, string after)
    {
        var garage = new Save.V16.Garage
        {
            Cars = { before.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(name => new Save.V16.Car { Name = name }) },
        };

        Assert.Equal(after.Split(','), Upgrade(new Save.V19.Player { Garage = garage }).Garage.Cars.Select(car => car.Name));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 2)]
    public void Missions_and_the_map_of_an_old_save_refer_to_the_same_cars_after_a_new_second_car_was_inserted(int before, int after)
    {
        SavedPlayer record = Upgrade(new Save.V19.Player
        {
            Avanpost = new() { ActiveMissions = { new Save.V16.ActiveMission { CarIndex = before } } },
            Map = new() { CurrentMap = new() { ReservedCarIndex = before } },
        });

        Assert.Equal((after, after), (record.Avanpost.ActiveMissions[0].CarIndex, record.Map.CurrentMap.ReservedCarIndex));
    }

    [Fact]
    public async Task If_a_save_cannot_be_upgraded_the_error_names_the_field_and_the_save_stays_unchanged()
    {
        var car = new Save.Car { ReservedHeroes = { new Save.Hero { Health = float.NaN } } };
        Game game = Storing(new Save.V1.Player { Garage = new() { Cars = { car } } });

        var error = await Assert.ThrowsAsync<SaveUpgradeException>(game.LoginAsync);
        await game.LogoutAsync();

        Assert.StartsWith("Can not upgrade Garage.Cars.ReservedHeroes.Health of a version 3 save", error.Message);
        Assert.Equal((0, new Version(1, 1)), (game.Account.Saves, game.Account.DataVersion));
    }

    // The session tells a lack of memory from a damaged record by the type of the exception.
    [Fact]
    public void A_lack_of_memory_is_not_reported_as_a_damaged_save()
    {
        Migration migration =
            new Migration(1).Fill<Save.V1.Player, Save.V2.Player>("Quests", (_, _) => throw new OutOfMemoryException());

        Assert.Throws<OutOfMemoryException>(() => migration.Migrate<Save.V2.Player>(new Save.V1.Player()));
    }
}
