namespace Brassfold.Cinderlot.Tests.Rules.Places;

public sealed class ReturnTests
{
    private const string PathToRecallChip = "1,0 2,0 3,0 4,0 5,0 6,0";

    [Fact]
    public async Task A_player_can_end_an_expedition_only_at_the_recall_chip_and_gets_the_remaining_fuel_back()
    {
        Game game = await Trips.OnMapAsync();
        game.Set(ResourceEnum.Fuel, 0);
        await game.ChangesNothingAsync("You on x:0  y:0, recall chip on x:6  y:0", Calls.Recall);
        await game.DriveAsync(PathToRecallChip);

        await game.CallAsync(Calls.Recall);

        Assert.Equal([nameof(Pushes.UpdateHospital), nameof(Pushes.CarReturned)], game.PushNames);
        Assert.Equal((4, 4f, 0), (game.Pushed(Pushes.CarReturned), game.Store(ResourceEnum.Fuel).Amount, game.Map.CurrentFuel));
        await game.ChangesNothingAsync("not on the map", Calls.Recall);
        await game.ChangesNothingAsync("not on the map", Calls.EvacuateForAds);
    }

    [Fact]
    public async Task An_evacuation_costs_an_item_or_an_ad()
    {
        const string Kerosene = "questitem_aviafuel";
        Game game = await Trips.OnMapAsync();
        game.Player.AdCooldowns.GetMapForceEvacuation().SetAdViewed();
        await game.ChangesNothingAsync("EvacuateForAds is not ready yet", Calls.EvacuateForAds);
        await game.ChangesNothingAsync(Kerosene, Calls.EvacuateForPayment);
        game.Give<Item>(Kerosene);

        await game.CallAsync(Calls.EvacuateForPayment);

        Assert.Equal(Sketch.Fuel, game.Pushed(Pushes.EvacuateForPaymentResult).FuelAdded);
        Assert.Equal((false, 0), (game.Player.Map.OnMap, game.Held(Kerosene)));

        Game other = await Trips.OnMapAsync();
        await other.CallAsync(Calls.EvacuateForAds);
        Assert.False(other.Player.AdCooldowns.GetMapForceEvacuation().IsReady);
    }

    [Theory]
    [InlineData("", "Path for check is empty and you not on recall position")]
    [InlineData("1,0", "not on the recall chip")]
    [InlineData("6,0", "Points isn't neighbor")]
    [InlineData("1,0 1,1 2,1 3,0 4,0 5,0 6,0", "Point in path is wall")]
    public async Task A_car_cannot_be_pushed_to_the_recall_chip_along_an_invalid_path(string path, string error)
    {
        Game game = await Trips.OnMapAsync();

        await game.ChangesNothingAsync(error, Calls.PushCarToDowntown, Sketch.Path(path));
    }

    [Fact]
    public async Task A_car_that_is_pushed_home_arrives_later_if_its_path_is_longer()
    {
        Game game = await Trips.OnMapAsync();
        DungeonsTable dungeon = game.Stuff.Get<DungeonsTable>().Row(Sketch.Location);
        var duration = TimeSpan.FromSeconds(dungeon.BaseTravelTime * 60 + dungeon.MapTileTravelTime * 6);

        await game.CallAsync(Calls.PushCarToDowntown, Sketch.Path(PathToRecallChip));
        Assert.Equal(game.Now + duration.Ticks, game.Pushed(Pushes.StartCarPushing).ReturningTime);

        game.Host.Time.Advance(duration - TimeSpan.FromSeconds(6));
        await game.ChangesNothingAsync("You try unload car wich not returned", Calls.UnloadCar, 0);
        game.Host.Time.Advance(TimeSpan.FromSeconds(6) - TimeSpan.FromTicks(1));
        await game.CallAsync(Calls.TryUnloadCar);
        Assert.Equal(CarState.Pushing, game.Car.State);

        game.Host.Time.Advance(TimeSpan.FromTicks(1));
        await game.CallAsync(Calls.TryUnloadCar);
        Assert.Equal(CarState.Free, game.Car.State);
    }

    [Fact]
    public async Task A_car_can_be_unloaded_a_few_seconds_early_because_the_clock_of_the_client_may_be_ahead()
    {
        Game game = await Trips.OnMapAsync();
        await game.CallAsync(Calls.PushCarToDowntown, Sketch.Path(PathToRecallChip));
        var arrival = new DateTime(game.Pushed(Pushes.StartCarPushing).ReturningTime);

        game.Host.Time.Advance(arrival.AddSeconds(-4) - new DateTime(game.Now));
        await game.CallAsync(Calls.UnloadCar, 0);

        Assert.Equal(CarState.Free, game.Car.State);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_car_that_has_returned_before_the_garage_opens_is_unloaded_at_the_next_login(bool wasPushed)
    {
        Game game = await Trips.OnMapAsync();
        if (wasPushed) await game.CallAsync(Calls.PushCarToDowntown, Sketch.Path(PathToRecallChip));
        else await game.CallAsync(Calls.EvacuateForAds);

        await game.LoginAgainAsync(TimeSpan.FromHours(1));

        Assert.Equal((CarState.Free, 0), (game.Car.State, game.Car.ReservedHeroes.Count));
    }

    [Fact]
    public async Task The_player_can_pay_for_the_immediate_return_of_a_car_only_while_it_is_being_pushed()
    {
        Game game = await Trips.OnMapAsync();
        game.Set(CurrencyEnum.Hard, 1000);
        await game.ChangesNothingAsync("not being pushed", Calls.ForceReturnCar, new Msg.ForceReturnCarMessage(0, 0));
        await game.CallAsync(Calls.PushCarToDowntown, Sketch.Path(PathToRecallChip));
        var duration = TimeSpan.FromMinutes(25);
        game.Car.ReturningTime = game.Now + duration.Ticks;

        // The client's clock may be slightly ahead. The client then sees a shorter remaining time and a lower price, which the server must
        // accept.
        int minPrice = SkipPrices.CarReturn(
            duration - TimeSpan.FromSeconds(1), game.Rules.Location.MinReturnTime, game.Rules.Location.ReturnTimeCost);

        await game.ChangesNothingAsync("for a small price", Calls.ForceReturnCar, new Msg.ForceReturnCarMessage(0, minPrice - 1));
        await game.CallAsync(Calls.ForceReturnCar, new Msg.ForceReturnCarMessage(0, minPrice));
        await game.CallAsync(Calls.UnloadCar, 0);

        Assert.Equal(1000 - minPrice, game.Balance(CurrencyEnum.Hard));
    }

    [Fact]
    public async Task Unloading_a_car_moves_its_loot_to_the_warehouse_and_heals_its_heroes()
    {
        Game game = await Trips.ReturnedWithLootAsync();
        Hero wounded = game.Car.ReservedHeroes[0];
        wounded.Health = 1;
        game.Give<Item>(Trips.Plate);
        int soft = game.Balance(CurrencyEnum.Soft);

        await game.CallAsync(Calls.UnloadCar, 0);

        var result = game.Pushed(Pushes.UnloadCarResult);
        Assert.Equal((40, 7, 4), (result.Soft, result.Exp, Assert.Single(result.ItemsHolderChangeMessage.ChangedItems).Count));
        Assert.Single(result.ItemsHolderChangeMessage.AddedItems);
        Assert.Equal(soft + 40, game.Balance(CurrencyEnum.Soft));
        Assert.Equal(wounded.MaxHealth, game.Player.Heroes.Find(wounded.Id)?.Health);
        Assert.Empty(game.Car.Trunk.Items.Items); // the items must leave the car, because the next expedition would bring them again
        await game.ChangesNothingAsync("You try unload car wich not reserved", Calls.UnloadCar, 0);
    }

    [Theory]
    [InlineData(nameof(Calls.UnloadCar))]
    [InlineData(nameof(Calls.UnloadWithRemoveLoot))]
    [InlineData(nameof(Calls.DumpLoot))]
    [InlineData(nameof(Calls.DoubleReward))]
    public async Task A_car_cannot_be_unloaded_before_it_has_returned(string method)
    {
        Game game = await Trips.OnMapAsync();

        await game.CallAsync(Calls.TryUnloadCar);
        await game.ChangesNothingAsync("wich not returned", method, 0);
        await game.ChangesNothingAsync("wich not reserved", method, 1);
        await game.ChangesNothingAsync("carIndex", method, 2);
    }

    [Fact]
    public async Task Items_that_do_not_fit_into_the_warehouse_stay_in_the_car_until_the_warehouse_is_expanded()
    {
        Game game = await Trips.ReturnedWithLootAsync();
        LimitedItemsHolder warehouse = game.Player.Inventory.GeneralInventory;
        warehouse.SetCapacity(warehouse.Count + 2);
        game.Set(CurrencyEnum.Hard, 1000);

        await game.CallAsync(Calls.TryUnloadCar);
        await game.ChangesNothingAsync("You dont have enough space in inventory for unload car", Calls.UnloadCar, 0);
        await game.ChangesNothingAsync(
            "even with the requested", Calls.UnloadWithExpandInventory, new Msg.CarUnloadWithExpandInventoryRequest(0, [new(1, 1)]));
        await game.CallAsync(Calls.UnloadWithExpandInventory, new Msg.CarUnloadWithExpandInventoryRequest(0, [new(0, 1)]));

        Assert.Equal(3, game.Held(Trips.Plate));
    }

    [Fact]
    public async Task A_player_cannot_buy_a_warehouse_expansion_for_a_car_that_has_not_returned()
    {
        Game game = await Trips.OnMapAsync();
        game.Set(CurrencyEnum.Hard, 1000);

        await game.ChangesNothingAsync(
            "wich not returned", Calls.UnloadWithExpandInventory, new Msg.CarUnloadWithExpandInventoryRequest(0, [new(0, 1)]));
    }

    [Theory]
    [InlineData(2, 1, "Can't upgarde tab Talismans")]
    [InlineData(1, -1, "Quantity")]
    [InlineData(1, int.MaxValue, "You dont have enough currency")]
    [InlineData(1, 1, "You dont have enough currency")] // the player can pay for one of the two expansions, but not for both
    public async Task No_warehouse_expansion_is_bought_if_one_of_the_requested_expansions_is_invalid(int tab, int quantity, string error)
    {
        Game game = await Trips.ReturnedWithLootAsync();
        game.Fund(PriceFactory.Create(game.Stuff.Get<StuffService>().Row(ServiceTypeEnum.storageupgrade)));

        await game.ChangesNothingAsync(
            error, Calls.UnloadWithExpandInventory, new Msg.CarUnloadWithExpandInventoryRequest(0, [new(0, 1), new(tab, quantity)]));
    }

    [Fact]
    public async Task An_ad_can_double_the_currencies_in_a_returned_car_if_there_are_any()
    {
        Game game = await Trips.ReturnedWithLootAsync();
        AdCooldown placement = game.Player.AdCooldowns.GetExpeditionDoubleReward();
        placement.SetAdViewed();
        await game.ChangesNothingAsync("You try watch more ads", Calls.DoubleReward, 0);

        game.Host.Time.Advance(TimeSpan.FromDays(2));
        await game.CallAsync(Calls.DoubleReward, 0);
        var doubled = game.Pushed(Pushes.DoubleRewardResult);
        Assert.Equal((80, 14, false), (doubled.Soft, doubled.Exp, placement.IsReady));

        Game withoutCurrencies = await Trips.OnMapAsync();
        await withoutCurrencies.CallAsync(Calls.EvacuateForAds);
        await withoutCurrencies.ChangesNothingAsync("Both Soft and Exp reward are zero", Calls.DoubleReward, 0);
    }

    [Fact]
    public async Task The_player_gets_the_doubled_currencies_of_a_car_even_after_discarding_the_items_in_it()
    {
        Game game = await Trips.ReturnedWithLootAsync();

        await game.CallAsync(Calls.DoubleReward, 0);
        game.Host.Time.Advance(TimeSpan.FromDays(2));
        await game.ChangesNothingAsync("Reward is already doubled", Calls.DoubleReward, 0);
        await game.CallAsync(Calls.DumpLoot, 0);
        await game.CallAsync(Calls.UnloadCar, 0);

        var result = game.Pushed(Pushes.UnloadCarResult);
        Assert.Equal((80, 14, 0, false), (result.Soft, result.Exp, game.Held(Trips.Plate), game.Car.Trunk.Doubled));
    }

    [Fact]
    public async Task A_player_who_discards_the_loot_of_a_car_gets_nothing_and_can_use_the_car_again()
    {
        Game game = await Trips.ReturnedWithLootAsync();
        string holdings = game.DescribeHoldings();

        await game.CallAsync(Calls.UnloadWithRemoveLoot, 0);

        Assert.Equal(0, game.Pushed(Pushes.UnloadWithRemoveLootResult));
        Assert.Equal(holdings, game.DescribeHoldings());
        Assert.Equal((CarState.Free, 0, 0), (game.Car.State, game.Car.ReservedHeroes.Count, game.Car.Trunk.Soft));
        Assert.Empty(game.Car.Trunk.Items.Items);
    }
}
