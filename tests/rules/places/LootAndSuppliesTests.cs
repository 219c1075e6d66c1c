namespace Brassfold.Cinderlot.Tests.Rules.Places;

public sealed class LootAndSuppliesTests
{
    private const string Leather = "material_leather_common";
    private const string Salvage = "salvage_fuel_1";
    private const ulong RifleId = 9000;

    [Fact]
    public async Task Removing_items_from_the_trunk_makes_room_for_loot_and_the_remaining_loot_disappears()
    {
        Game game = await WithFullTrunkAndLootAsync();
        await game.CallAsync(Calls.CheckForLoot);
        Assert.Equal(2, game.Pushed(Pushes.CheckForLootResult).Items.Count);

        await game.CallAsync(
            Calls.LootSync, new Msg.LootSyncRequest(new Dictionary<string, int> { [Leather] = 2, [Trips.Plate] = 1 }, [RifleId], []));

        Assert.Equal(3, game.Pushed(Pushes.LootSyncResult).Items.Count);
        Assert.Equal(
            (1, 2, true), (game.Car.Trunk.Items.Peek(Trips.Plate), game.Car.Trunk.Items.Peek(Leather), game.Car.Trunk.Contains(RifleId)));
        Assert.Empty(game.Player.Loot.Items);
    }

    [Theory]
    [InlineData(Leather, 5, new ulong[] { RifleId }, "Not enough space in car")]
    [InlineData(Leather, 6, new ulong[0], "not found in loot. Try add 6. Loot container have 5")]
    [InlineData(Leather, 1, new ulong[] { 5555 }, "Item with id 5555 not found in loot")]
    [InlineData(Leather, 0, new ulong[] { RifleId, RifleId }, "Item with id 9000 not found in loot")]
    [InlineData(Trips.Plate, int.MinValue, new ulong[0], "with enough count not found in trunk")]
    public async Task An_invalid_choice_of_loot_changes_nothing(
        string key, int count, ulong[] added, string error)
    {
        Game game = await WithFullTrunkAndLootAsync();
        game.Car.Trunk.Items.SetWeight(game.Car.Trunk.Items.MaxWeight + game.Make(Leather).Weight);

        Dictionary<string, int> stacks = new() { [key] = count };
        stacks.TryAdd(Trips.Plate, 9); // the trunk contains 10 plates, so this request leaves one behind

        await game.ChangesNothingAsync(error, Calls.LootSync, new Msg.LootSyncRequest(stacks, added, []));
    }

    [Fact]
    public async Task Loot_can_be_left_behind_even_if_the_trunk_is_overloaded()
    {
        Game game = await Trips.OnMapAsync();
        game.Car.Trunk.Items.SetWeight(int.MaxValue);
        game.Car.Trunk.Put(game.Make(Trips.Plate, 10_000));
        await game.LoginAgainAsync();
        game.Player.Loot.Put([game.Make(Leather)]);
        Assert.True(game.Car.Trunk.Items.FreeWeight < 0);

        await game.CallAsync(Calls.LootSync, new Msg.LootSyncRequest());

        Assert.Empty(game.Player.Loot.Items);
    }

    [Fact]
    public async Task A_medkit_heals_all_heroes_by_a_part_of_their_maximum_health()
    {
        const string Medkit = "questitem_medkit";
        Game game = await Trips.OnMapAsync();
        Hero wounded = game.Car.ReservedHeroes[0];
        Hero slightlyWounded = game.Car.ReservedHeroes[1];
        wounded.Health = 1;
        slightlyWounded.Health = slightlyWounded.MaxHealth - 1;
        await game.ChangesNothingAsync("There is no required questitem_medkit item in inventory", Calls.Recreate);
        game.Give<Item>(Medkit);

        await game.CallAsync(Calls.Recreate);

        var health = game.Pushed(Pushes.RecreateResult).HeroesHealth;
        Assert.Equal(1 + wounded.MaxHealth * game.Rules.Location.CampHeal, (decimal)health[wounded.Id]);
        Assert.Equal(slightlyWounded.MaxHealth, slightlyWounded.Health);
        Assert.Equal(0, game.Held(Medkit));
    }

    [Fact]
    public async Task Medkits_in_the_warehouse_are_used_before_those_in_the_trunk()
    {
        const string Medkit = "questitem_medkit";
        Game game = await Trips.OnMapAsync();
        game.Car.Trunk.Put(game.Make(Medkit, 2));
        game.Give<Item>(Medkit);

        await RestAsync();
        Assert.Equal((2, 0), (game.Car.Trunk.Items.Peek(Medkit), game.Held(Medkit)));
        Assert.Equal([nameof(Pushes.RecreateResult)], game.PushNames);

        await RestAsync();
        Assert.Equal([nameof(Pushes.LootSyncResult), nameof(Pushes.RecreateResult)], game.PushNames);
        Assert.Equal(1, game.Pushed(Pushes.LootSyncResult).Items.Single().Count);
        Assert.Empty(game.Pushed(Pushes.RecreateResult).InventoryTakeResult.RemovedItems);

        Task RestAsync()
        {
            game.Car.ReservedHeroes[0].Health = 1;
            return game.CallAsync(Calls.Recreate);
        }
    }

    [Fact]
    public async Task A_medkit_is_not_used_up_if_no_hero_is_wounded()
    {
        const string Medkit = "questitem_medkit";
        Game game = await Trips.OnMapAsync();
        game.Give<Item>(Medkit);

        await game.CallAsync(Calls.Recreate);

        var response = game.Pushed(Pushes.RecreateResult);
        Assert.Equal(game.Car.ReservedHeroes.Select(hero => hero.Id), response.HeroesHealth.Keys);
        Assert.Empty(response.InventoryTakeResult.RemovedItems);
        Assert.Equal(1, game.Held(Medkit));
    }

    [Fact]
    public async Task Fuel_chests_in_the_trunk_are_used_before_those_in_the_warehouse()
    {
        Game game = await Trips.OnMapAsync();
        int yield = game.Stuff.Get<ChestContent>().Row(Salvage).Amount;
        game.Map.CurrentFuel = game.Rules.Car.BaseFuelTank - yield - 1;
        game.Car.Trunk.Put(game.Make(Salvage));
        game.Give<Item>(Salvage);

        Assert.Equal((yield, 1), (await DistillAsync(), game.Held(Salvage)));
        Assert.Equal((1, 0), (await DistillAsync(), game.Held(Salvage)));
        await game.ChangesNothingAsync("No holder contains", Calls.DistillFuel, new Msg.DistillFuelRequest(Salvage));
        await game.ChangesNothingAsync("is not supported", Calls.DistillFuel, new Msg.DistillFuelRequest(Trips.Plate));

        async Task<int> DistillAsync()
        {
            await game.CallAsync(Calls.DistillFuel, new Msg.DistillFuelRequest(Salvage));
            return game.Pushed(Pushes.DistillFuelResult).FuelAdded;
        }
    }

    [Theory]
    [InlineData(0, 0, 2, 2)]
    [InlineData(1.5, 1.5, 0, 2)]
    [InlineData(3, 3, 0, 1)]
    [InlineData(6, 4, 0, 0)]
    public async Task Filling_the_tank_uses_only_as_many_fuel_chests_as_necessary(
        double roomInChests, double addedInChests, int inTrunk, int inWarehouse)
    {
        Game game = await Trips.OnMapAsync();
        int yield = game.Stuff.Get<ChestContent>().Row(Salvage).Amount;
        game.Map.CurrentFuel = game.Rules.Car.BaseFuelTank - (int)(roomInChests * yield);
        game.Car.Trunk.Put(game.Make(Salvage, 2));
        game.Give<Item>(Salvage, 2);

        await game.CallAsync(Calls.DistillFuelToComplete);

        Assert.Equal((int)(addedInChests * yield), game.Pushed(Pushes.DistillFuelToCompleteResult).FuelAdded);
        Assert.Equal((inTrunk, inWarehouse), (game.Car.Trunk.Items.Peek(Salvage), game.Held(Salvage)));
    }

    [Fact]
    public async Task Filling_the_tank_uses_the_first_fuel_chest_in_the_trunk_even_if_it_contains_too_much()
    {
        const string Large = "salvage_fuel_4"; // contains 160 units of fuel
        Game game = await Trips.OnMapAsync();
        game.Map.CurrentFuel = game.Rules.Car.BaseFuelTank - 20;
        game.Car.Trunk.Put(game.Make(Large));
        game.Car.Trunk.Put(game.Make(Salvage));
        game.Give<Item>(Salvage);

        await game.CallAsync(Calls.DistillFuelToComplete);

        Assert.Equal(20, game.Pushed(Pushes.DistillFuelToCompleteResult).FuelAdded);
        Assert.Equal((0, 1, 1), (game.Car.Trunk.Items.Peek(Large), game.Car.Trunk.Items.Peek(Salvage), game.Held(Salvage)));
    }

    private static async Task<Game> WithFullTrunkAndLootAsync()
    {
        Game game = await Trips.OnMapAsync();
        Item plates = game.Make(Trips.Plate, 10);
        game.Car.Trunk.Items.SetWeight(plates.Weight * 10);
        game.Car.Trunk.Put(plates);
        game.Player.IdGenerator.LastItemId = RifleId - 1;
        game.Player.Loot.Put([game.MakeRifle(), game.Make(Leather, 5)]);
        return game;
    }
}
