namespace Brassfold.Cinderlot.Tests.Rules.Places;

public sealed class GarageTests
{
    [Fact]
    public async Task Cars_cost_more_with_each_one_until_the_prices_run_out()
    {
        Game game = await Trips.InTownAsync();
        IReadOnlyList<StuffService> rows = game.Stuff.Get<StuffService>().WithKey(ServiceTypeEnum.car_buy);
        game.Player.Garage.Stats[CarStatsEnum.Trunk] = 77;
        await game.ChangesNothingAsync("Not enough currency", Calls.BuyCar, "Rusty");

        // The two cars of a new player have used up the first row.
        foreach (Price price in rows.Skip(1).Append(rows[^1]).Select(PriceFactory.Create))
        {
            game.Fund(price);
            var bought = await game.CallAsync(Calls.BuyCar, "Rusty");
            Assert.Equal((PriceMessageFactory.Create(price), 0), (bought.PriceForSubstruct, game.Balance(CurrencyEnum.Hard)));
        }

        Assert.Equal(("Rusty", 77), (game.Player.Garage.Cars[^1].Name, game.Player.Garage.Cars[^1].Trunk.Items.MaxWeight));

        // No logout: what has cost gems must have been stored at once.
        int cars = game.Player.Garage.Cars.Count;
        await game.LoginAsync();
        Assert.Equal(cars, game.Player.Garage.Cars.Count);
    }

    [Fact]
    public async Task Renaming_is_paid_only_for_a_car_that_exists()
    {
        Game game = await Trips.InTownAsync();
        game.Fund(game.Player.Garage.RenamePrice);
        await game.ChangesNothingAsync("carIndex", nameof(Calls.RenameCar), new Msg.RenameCarData(2, "Rusty"));

        await game.CallAsync(Calls.RenameCar, new Msg.RenameCarData(0, "Rusty"));

        Assert.Equal("Rusty", game.Car.Name);
        await game.ChangesNothingAsync("Not enough currency", Calls.RenameCar, new Msg.RenameCarData(0, "Dusty"));
    }

    [Fact]
    public async Task A_name_too_long_for_its_car_is_not_paid_for()
    {
        string name = new('x', 51);
        Game game = await Trips.InTownAsync();
        game.Set(CurrencyEnum.Hard, 10_000);

        await game.ChangesNothingAsync("at most 50 characters", Calls.BuyCar, name);
        await game.ChangesNothingAsync("at most 50 characters", Calls.RenameCar, new Msg.RenameCarData(0, name));
    }

    [Fact]
    public async Task An_advertisement_fills_one_tank_and_nothing_while_it_cools_down()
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
    public async Task Fuel_is_sold_at_its_rate_also_into_a_full_store()
    {
        Game game = await Trips.InTownAsync();
        int capacity = game.Store(ResourceEnum.Fuel).Capacity;
        int most = (int)(10 / game.Stuff.Get<StuffResources>().Row("Fuel").Cost);
        game.Set(CurrencyEnum.Hard, 10);
        game.Set(ResourceEnum.Fuel, capacity);
        await game.ChangesNothingAsync("but for this price can be only", Calls.AddFuelForHard, new Msg.AddFuelForHardRequest(10, most + 1));
        await game.ChangesNothingAsync("Price", nameof(Calls.AddFuelForHard), new Msg.AddFuelForHardRequest(-1, int.MinValue));
        await game.ChangesNothingAsync("Amount", nameof(Calls.AddFuelForHard), new Msg.AddFuelForHardRequest(1, -1));

        var bought = await game.CallAsync(Calls.AddFuelForHard, new Msg.AddFuelForHardRequest(10, most));

        Assert.Equal((capacity + most, 0), (bought.ResultFuel, game.Balance(CurrencyEnum.Hard)));
    }

    [Theory]
    [InlineData(CarState.Free, 0, CarState.Free)]
    [InlineData(CarState.Free, 5, CarState.WaitForUnload)]
    [InlineData(CarState.Pushing, 0, CarState.Pushing)]
    public void A_car_saved_as_free_but_loaded_can_be_unloaded(CarState saved, int soft, CarState restored) =>
        Assert.Equal(restored, new Car("Rusty", 10, new IdGenerator(), [], [], soft, exp: 0, returningTime: 0, saved, false).State);

    [Theory]
    [InlineData(0, 9)]
    [InlineData(3, 10)]
    [InlineData(12, 5)]
    [InlineData(6, 6)]
    public void A_location_is_open_and_shown_unless_the_flags_say_otherwise(int given, int reported)
    {
        var location = new Location("ruins", 0, 0, [], isLocked: true, isHidden: true);

        location.UpdateLocationStatus((LocationFlag)given);

        Assert.Equal((LocationFlag)reported, location.GetFlag());
    }
}
