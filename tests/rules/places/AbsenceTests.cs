namespace Brassfold.Cinderlot.Tests.Rules.Places;

/// <summary>What a login finds after time has passed, or after the world has changed.</summary>
public sealed class AbsenceTests
{
    [Fact]
    public async Task A_week_away_is_caught_up_once_at_the_login()
    {
        Game game = await ManorTests.WithTwoAtWorkAsync();
        ulong[] oldBoard = [.. BoardOf(game)];
        await MissionTests.ReserveAsync(game);
        await game.CallAsync(Calls.AcceptMission, new Msg.AcceptMissionRequest([1]));

        await game.LoginAgainAsync(away: TimeSpan.FromDays(7));

        ulong[] newBoard = [.. BoardOf(game)];
        Assert.Equal(Enumerable.Range(1, oldBoard.Length).Select(n => oldBoard.Max() + (ulong)n), newBoard);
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
        Assert.Equal(newBoard, BoardOf(game));
    }

    [Fact]
    public async Task An_hour_that_the_clock_goes_back_is_not_produced_twice()
    {
        Game game = await ManorTests.WithTwoAtWorkAsync();
        await game.LoginAgainAsync(away: TimeSpan.FromMinutes(61));
        float scrap = game.Store(ResourceEnum.Scrap).Amount;
        ulong[] board = BoardOf(game).ToArray();

        game.Host.Time.AdjustTime(game.Host.Time.GetUtcNow().AddHours(-1));
        await game.LoginAgainAsync();
        game.Host.Time.Advance(TimeSpan.FromHours(1));
        await game.CallAsync(Calls.ManorTimerTick);
        await game.CallAsync(Calls.AvanpostTimerTick);

        Assert.Equal(scrap, game.Store(ResourceEnum.Scrap).Amount);
        Assert.Equal(board, BoardOf(game));
    }

    [Fact]
    public async Task An_expedition_is_found_as_it_was_left_but_for_the_announced_path()
    {
        Game game = await Trips.InTownAsync();
        await game.CallAsync(Calls.GoOnMap, game.WithEverybody());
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
    public async Task A_car_saved_where_there_is_no_ground_now_is_parked_by_the_way_home(bool offTheMap)
    {
        Game game = await Trips.InTownAsync();
        await game.CallAsync(Calls.GoOnMap, game.WithEverybody());
        game.Map.PlayerPosition = offTheMap ? new Int2(500, 500) : game.Map.Cells.First(cell => !game.Map.IsPassable(cell));
        game.Map.CurrentFuel = 33;
        game.Player.Garage.SetUnlocked(Sketch.Location, false);

        await game.LoginAgainAsync();

        Msg.MapInfoResponse map = game.Snapshot.Map.MapInfoResponse;
        Assert.True(MapHelper.InRadius(map.PlayerPosition.ToCell(), map.LocationSettings.RecallChipPosition.ToCell(), 1));
        Assert.Equal((true, 33), (game.Snapshot.Map.OnMap, map.FuelInCar));
    }

    [Fact]
    public async Task A_new_player_who_starts_on_the_map_has_a_crew_and_a_full_tank()
    {
        Game game = await Game.StartAsync();

        Msg.MapInfoResponse map = game.Snapshot.Map.MapInfoResponse;
        Assert.Equal(("location_tutorial", game.Rules.Car.BaseFuelTank), (map.Key, map.FuelInCar));
        Assert.Distinct(map.Quests.Select(chip => chip.Position).Concat(map.Monsters.Select(chip => chip.Position)));
        Assert.Equal(
            game.Stuff.Get<TutorialStartSquad>().Take(4).Count(), game.Snapshot.GarageManagerData.CurrentCars[0].ReservedHeroes.Count);
    }

    private static IEnumerable<ulong> BoardOf(Game game) =>
        game.Player.Avanpost.AvailableMissions.CurrentObjects.Select(mission => mission.Id);
}
