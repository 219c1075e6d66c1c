namespace Brassfold.Cinderlot.Tests.Rules.Places;

public sealed class GarageTests
{
    [Fact]
    public async Task Each_further_car_costs_more_until_the_highest_price_is_reached()
    {
        Game game = await Trips.InTownAsync();
        IReadOnlyList<StuffService> rows = game.Stuff.Get<StuffService>().WithKey(ServiceTypeEnum.car_buy);
        game.Player.Garage.Stats[CarStatsEnum.Trunk] = 77;
        await game.ChangesNothingAsync("Not enough currency", Calls.BuyCar, "Rusty");

        // A new player already has two cars, so the price in the first row is never paid. After the last row, its price applies again.
        foreach (Price price in rows.Skip(1).Append(rows[^1]).Select(PriceFactory.Create))
        {
            game.Fund(price);
            var bought = await game.CallAsync(Calls.BuyCar, "Rusty");
            Assert.Equal((PriceMessageFactory.Create(price), 0), (bought.PriceForSubstruct, game.Balance(CurrencyEnum.Hard)));
        }

        Assert.Equal(("Rusty", 77), (game.Player.Garage.Cars[^1].Name, game.Player.Garage.Cars[^1].Trunk.Items.MaxWeight));

        // The player has not logged out before the login, so the login shows only cars whose purchase was saved immediately.
        int cars = game.Player.Garage.Cars.Count;
        await game.LoginAsync();
        Assert.Equal(cars, game.Player.Garage.Cars.Count);
    }

    [Fact]
    public async Task Renaming_a_car_costs_gems_only_if_the_car_exists()
    {
        Game game = await Trips.InTownAsync();
        game.Fund(game.Player.Garage.RenamePrice);
        await game.ChangesNothingAsync("carIndex", nameof(Calls.RenameCar), new Msg.RenameCarData(2, "Rusty"));

        await game.CallAsync(Calls.RenameCar, new Msg.RenameCarData(0, "Rusty"));

        Assert.Equal("Rusty", game.Car.Name);
        await game.ChangesNothingAsync("Not enough currency", Calls.RenameCar, new Msg.RenameCarData(0, "Dusty"));
    }

    [Fact]
    public async Task If_the_name_of_a_car_is_too_long_the_request_is_rejected_and_nothing_is_paid()
    {
        string name = new('x', 51);
        Game game = await Trips.InTownAsync();
        game.Set(CurrencyEnum.Hard, 10_000);

        await game.ChangesNothingAsync("at most 50 characters", Calls.BuyCar, name);
        await game.ChangesNothingAsync("at most 50 characters", Calls.RenameCar, new Msg.RenameCarData(0, name));
    }

    [Fact]
    public async Task An_ad_fills_the_fuel_storage_up_to_one_tank_and_has_a_cooldown()
    {
        Game game = await Trips.InTownAsync();

        Assert.Equal(game.Rules.Car.BaseFuelTank - 12, await WatchAsync());
        Assert.Equal(0, await WatchAsync());
        Assert.Equal(1, game.Player.AdMarathon.TotalWatched);

        async Task<int> WatchAsync()
        {
            game.Set(ResourceEnum.Fuel, 12.9f);
            await game.CallAsync(Calls.AddFuelForAds);
            int added = game.Pushed(Pushes.AddFuelForAdsResult).Amount;
            Assert.Equal(12.9f + added, game.Store(ResourceEnum.Fuel).Amount);
            return added;
        }
    }

    [Fact]
    public async Task A_player_can_buy_fuel_for_gems_even_if_the_fuel_storage_is_full()
    {
        Game game = await Trips.InTownAsync();
        int capacity = game.Store(ResourceEnum.Fuel).Capacity;
        int maxAmount = (int)(10 / game.Stuff.Get<StuffResources>().Row("Fuel").Cost);
        game.Set(CurrencyEnum.Hard, 10);
        game.Set(ResourceEnum.Fuel, capacity);
        await game.ChangesNothingAsync(
            "but for this price can be only", Calls.AddFuelForHard, new Msg.AddFuelForHardRequest(10, maxAmount + 1));
        await game.ChangesNothingAsync("Price", nameof(Calls.AddFuelForHard), new Msg.AddFuelForHardRequest(-1, int.MinValue));
        await game.ChangesNothingAsync("Amount", nameof(Calls.AddFuelForHard), new Msg.AddFuelForHardRequest(1, -1));

        var bought = await game.CallAsync(Calls.AddFuelForHard, new Msg.AddFuelForHardRequest(10, maxAmount));

        Assert.Equal((capacity + maxAmount, 0), (bought.ResultFuel, game.Balance(CurrencyEnum.Hard)));
    }

    [Theory]
    [InlineData(CarState.Free, 0, CarState.Free)]
    [InlineData(CarState.Free, 5, CarState.WaitForUnload)]
    [InlineData(CarState.Pushing, 0, CarState.Pushing)]
    public void A_free_car_with_saved_contents_can_be_unloaded_after_the_login(CarState saved, int soft, CarState restored) =>
        Assert.Equal(restored, new Car("Rusty", 10, new IdGenerator(), [], [], soft, exp: 0, returningTime: 0, saved, false).State);

    [Theory]
    [InlineData(0, 9)]
    [InlineData(3, 10)]
    [InlineData(12, 5)]
    [InlineData(6, 6)]
    public void Missing_or_contradictory_status_flags_of_a_location_are_corrected(int given, int reported)
    {
        var location = new Location("ruins", 0, 0, [], isLocked: true, isHidden: true);

        location.UpdateLocationStatus((LocationFlag)given);

        Assert.Equal((LocationFlag)reported, location.GetFlag());
    }
}
