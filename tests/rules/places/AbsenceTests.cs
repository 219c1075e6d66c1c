namespace Brassfold.Cinderlot.Tests.Rules.Places;

/// <summary>Tests logins, for example after a long absence or after designers have changed the map on which the car is.</summary>
public sealed class AbsenceTests
{
    [Fact]
    public async Task After_a_long_absence_only_the_first_login_adds_resources_and_new_missions()
    {
        Game game = await ManorTests.StartWithTwoWorkersAsync();
        ulong[] oldMissions = [.. MissionsOf(game)];
        await MissionTests.ReserveAsync(game);
        await game.CallAsync(Calls.AcceptMission, new Msg.AcceptMissionRequest([1]));

        await game.LoginAgainAsync(away: TimeSpan.FromDays(7));

        ulong[] newMissions = [.. MissionsOf(game)];
        Assert.Equal(Enumerable.Range(1, oldMissions.Length).Select(n => oldMissions.Max() + (ulong)n), newMissions);
        Assert.Equal(game.Store(ResourceEnum.Scrap).Capacity, game.Snapshot.ManorData.AddedResources.Single().Count);
        Assert.Equal(0, game.Snapshot.Avanpost.MissionsCounter);
        await game.CallAsync(Calls.CompleteMissions, new Msg.CompleteMissionRequest
        {
            CompleteMissionRequests = { new Msg.BaseEndMissionRequest { CompleteAndTake = true } },
        });

        game.Set(ResourceEnum.Scrap, 0);
        await game.LoginAgainAsync();
        Assert.Empty(game.Snapshot.ManorData.AddedResources);
        Assert.Empty(game.Snapshot.Avanpost.ActiveMissions);
        Assert.Equal(newMissions, MissionsOf(game));
    }

    [Fact]
    public async Task The_manor_does_not_produce_the_same_resources_again_if_the_clock_is_set_back()
    {
        Game game = await ManorTests.StartWithTwoWorkersAsync();
        await game.LoginAgainAsync(away: TimeSpan.FromMinutes(61));
        float scrap = game.Store(ResourceEnum.Scrap).Amount;
        ulong[] missions = MissionsOf(game).ToArray();

        game.Host.Time.AdjustTime(game.Host.Time.GetUtcNow().AddHours(-1));
        await game.LoginAgainAsync();
        game.Host.Time.Advance(TimeSpan.FromHours(1));
        await game.CallAsync(Calls.ManorTimerTick);
        await game.CallAsync(Calls.AvanpostTimerTick);

        Assert.Equal(scrap, game.Store(ResourceEnum.Scrap).Amount);
        Assert.Equal(missions, MissionsOf(game));
    }

    [Fact]
    public async Task After_a_login_an_expedition_continues_at_the_same_cell_but_the_planned_path_is_lost()
    {
        Game game = await Trips.InTownAsync();
        await game.CallAsync(Calls.GoOnMap, game.CreateGoOnMapRequest());
        Int2 next = game.Map.GetNeighbors(game.Map.PlayerPosition).First(game.Map.IsPassable);
        await game.DriveAsync($"{next.x},{next.y} 0,0", steps: 1);
        Msg.Map before = Lib.Remoting.MapMessagesFactory.GetMap(game.Player.Map, game.Player.AdCooldowns, game.Stuff);

        await game.LoginAgainAsync();

        Assert.Equal(before, game.Snapshot.Map);
        await game.ChangesNothingAsync("Path is null", Calls.StopMovingOnMap, 1);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_car_on_a_cell_that_is_no_longer_passable_moves_to_the_recall_chip(bool offTheMap)
    {
        Game game = await Trips.InTownAsync();
        await game.CallAsync(Calls.GoOnMap, game.CreateGoOnMapRequest());
        game.Map.PlayerPosition = offTheMap ? new Int2(500, 500) : game.Map.Cells.First(cell => !game.Map.IsPassable(cell));
        game.Map.CurrentFuel = 33;
        game.Player.Garage.SetUnlocked(Sketch.Location, false);

        await game.LoginAgainAsync();

        Msg.MapInfoResponse map = game.Snapshot.Map.MapInfoResponse;
        Assert.True(MapHelper.InRadius(map.PlayerPosition.ToCell(), map.LocationSettings.RecallChipPosition.ToCell(), 1));
        Assert.Equal((true, 33), (game.Snapshot.Map.OnMap, map.FuelInCar));
    }

    [Fact]
    public async Task A_new_player_starts_on_the_map_with_heroes_and_a_full_tank()
    {
        Game game = await Game.StartAsync();

        Msg.MapInfoResponse map = game.Snapshot.Map.MapInfoResponse;
        Assert.Equal(("location_tutorial", game.Rules.Car.BaseFuelTank), (map.Key, map.FuelInCar));
        Assert.Distinct(map.Quests.Select(chip => chip.Position).Concat(map.Monsters.Select(chip => chip.Position)));
        Assert.Equal(
            game.Stuff.Get<TutorialStartSquad>().Take(4).Count(), game.Snapshot.GarageManagerData.CurrentCars[0].ReservedHeroes.Count);
    }

    private static IEnumerable<ulong> MissionsOf(Game game) =>
        game.Player.Avanpost.AvailableMissions.CurrentObjects.Select(mission => mission.Id);
}
