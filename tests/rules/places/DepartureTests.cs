namespace Brassfold.Cinderlot.Tests.Rules.Places;

public sealed class DepartureTests
{
    [Theory]
    [InlineData(false, 500.5f)]
    [InlineData(false, 50.5f)]
    [InlineData(true, 50.5f)]
    public async Task An_expedition_takes_fuel_from_the_store_only_if_the_manor_is_unlocked(bool manorLocked, float stock)
    {
        Game game = await Trips.InTownAsync();
        game.Player.Downtown.Buildings[BuildingType.Manor].Locked = manorLocked;
        game.Set(ResourceEnum.Fuel, stock);
        int loaded = Math.Min(game.Rules.Car.BaseFuelTank, (int)stock);
        Msg.GoOnMapRequest request = game.CreateGoOnMapRequest();

        await game.CallAsync(Calls.GoOnMap, request);

        var result = game.Pushed(Pushes.GoOnMapResult);
        Assert.Equal(loaded - game.Stuff.Get<DungeonsTable>().Row(Sketch.Location).TravelCost, result.MapInfoResponse.FuelInCar);
        Assert.Equal(manorLocked, result.SubstructFuel is null);
        Assert.Equal(manorLocked ? stock : stock - loaded, game.Store(ResourceEnum.Fuel).Amount);
        Assert.Equal(request.Heroes, game.Car.ReservedHeroes.Select(hero => hero.Id));
        Assert.DoesNotContain(game.Player.Heroes, hero => request.Heroes.Contains(hero.Id));
    }

    [Fact]
    public async Task Monster_squads_in_all_locations_start_only_in_the_zones_of_their_threat_level()
    {
        foreach (DungeonsTable dungeon in World.Town.Get<DungeonsTable>())
        {
            Game game = await Trips.InTownAsync();
            game.Player.Garage.UnlockAll();

            await game.CallAsync(Calls.GoOnMap, game.CreateGoOnMapRequest(dungeon.Key));

            Msg.MapInfoResponse map = game.Pushed(Pushes.GoOnMapResult).MapInfoResponse;
            Msg.MonsterChipResponse[] squads = [.. map.Monsters.Where(chip => chip.SpawnerID == 0)];
            int rows = map.LocationSettings.PatencyMap.Count / map.LocationSettings.PatencyMapDimentionLength;
            Assert.Equal(map.LocationSettings.StartPlayerPosition, map.PlayerPosition);
            Assert.Equal(dungeon.Threads.Values.Sum(), squads.DistinctBy(chip => chip.Position).Count());
            Assert.All(squads, chip =>
                Assert.Equal(chip.ThreatLevelEnum, map.LocationSettings.PatencyMap[chip.Position.X * rows + chip.Position.Y]));
        }
    }

    [Fact]
    public void A_location_map_with_an_incomplete_column_is_rejected()
    {
        var settings = new Msg.LocationSettingsResponse
        {
            RecallChipPosition = new(),
            PatencyMap = { 4, 4, 4 },
            PatencyMapDimentionLength = 2,
        };

        Assert.Throws<IndexOutOfRangeException>(() => new MapInfo("", 0, 0, 0, default, settings));
    }

    [Theory]
    [InlineData(Sketch.Location, -1, new ulong[] { 1 }, "Car index you try get -1, all cars count 2")]
    [InlineData(Sketch.Location, 2, new ulong[] { 1 }, "Car index you try get 2")]
    [InlineData("atlantis", 0, new ulong[] { 1 }, "Location atlantis isn't available!")]
    [InlineData("location_craterlake", 0, new ulong[] { 1 }, "Location location_craterlake isn't unlocked!")]
    [InlineData(Sketch.Location, 0, new ulong[] { 1, 2, 1 }, "Cant go with imaginary friends")]
    [InlineData(Sketch.Location, 0, new ulong[] { 1, 999 }, "Not found hero with id: 999")]
    [InlineData(Sketch.Location, 0, new ulong[] { 1, 100, 101, 102, 103 }, "no more than 4")]
    public async Task An_invalid_expedition_is_rejected(string location, int car, ulong[] heroes, string error)
    {
        Game game = await Trips.InTownAsync();
        for (ulong id = 100; id < 104; id++)
            game.Player.Heroes.Add(new Hero(game.Stuff.Get<TutorialStartSquad>()[0], id, game.Stuff, game.Player.Random));

        await game.ChangesNothingAsync(error, Calls.GoOnMap, new Msg.GoOnMapRequest(location, car, heroes));
    }

    [Fact]
    public async Task An_expedition_needs_enough_fuel_for_the_journey_and_one_more_cell()
    {
        Game game = await Trips.InTownAsync();
        DungeonsTable dungeon = game.Stuff.Get<DungeonsTable>().Row(Sketch.Location);

        game.Set(ResourceEnum.Fuel, dungeon.TravelCost + dungeon.MovementCost - 0.01f);
        await game.ChangesNothingAsync("Not enough resources for travel on", Calls.GoOnMap, game.CreateGoOnMapRequest());

        game.Set(ResourceEnum.Fuel, dungeon.TravelCost + dungeon.MovementCost);
        await game.CallAsync(Calls.GoOnMap, game.CreateGoOnMapRequest());
        Assert.Equal(dungeon.MovementCost, game.Map.CurrentFuel);
    }

    [Theory]
    [InlineData(0, "Car isn't free! car index - 0!")]
    [InlineData(1, "already on the map")]
    public async Task Only_one_expedition_is_possible_at_a_time(int car, string error)
    {
        Game game = await Trips.OnMapAsync();

        await game.ChangesNothingAsync(error, Calls.GoOnMap, new Msg.GoOnMapRequest(Sketch.Location, car, []));
    }
}
