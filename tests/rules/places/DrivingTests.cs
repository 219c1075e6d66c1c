namespace Brassfold.Cinderlot.Tests.Rules.Places;

public sealed class DrivingTests
{
    private const string PathToMonster = "1,0 2,0 2,1 3,1 3,2";

    [Theory]
    [InlineData("1,0 2,0 3,0", 2, 2, 0, 2)] // the car stops before the end of the path
    [InlineData("1,0 2,0 3,0", 99, 3, 0, 3)] // the path leads through a passable quest object
    [InlineData("0,1 0,2", 2, 0, 2, 2)] // the car stops at an impassable quest object
    [InlineData(PathToMonster, 5, 3, 2, 5)]
    [InlineData("1,0 2,0 3,0 4,0 5,0 6,0 6,1 6,2", 8, 6, 2, 8)] // the fuel is just enough for this path
    [InlineData("9,9", 0, 0, 0, 0)]
    [InlineData("9,9", -1, 0, 0, 0)]
    public async Task A_drive_costs_fuel_for_each_cell(string path, int stop, int x, int y, int paidCells)
    {
        Game game = await Trips.OnMapAsync();

        await game.DriveAsync(path, stop);

        Assert.Equal((new Int2(x, y), Sketch.Fuel - paidCells * Sketch.StepCost), (game.Map.PlayerPosition, game.Map.CurrentFuel));
    }

    [Theory]
    [InlineData("1,0 1,1 1,2", "Point in path is wall - x:1  y:1")]
    [InlineData("0,-1", "Point out of map range")]
    [InlineData("1,0 2147483647,0", "Point out of map range")]
    [InlineData("2,0", "Points isn't neighbor x:0  y:0 - x:2  y:0")]
    [InlineData("1,0 1,0", "Points isn't neighbor")]
    [InlineData(PathToMonster + " 2,2", "You can't be here! Here monster! x:3  y:2")]
    [InlineData("0,1 0,2 0,3", "You can't be here! Here impassible interactive! x:0  y:2")]
    [InlineData("1,0 2,0 3,0 4,0 5,0 6,0 6,1 6,2 6,3", "You move more than you have fuel!")]
    [InlineData("", "orrectnessOfThePath] You try check empty path!")]
    public async Task An_invalid_path_changes_nothing(string path, string error)
    {
        Game game = await Trips.OnMapAsync();
        await game.CallAsync(Calls.StartMovingOnMap, Sketch.Path(path));

        await game.ChangesNothingAsync(error, Calls.StopMovingOnMap, 99);
    }

    [Fact]
    public async Task A_car_can_stop_on_its_path_and_continue_but_cannot_drive_the_same_path_twice()
    {
        Game game = await Trips.OnMapAsync();
        await game.ChangesNothingAsync("Path is null. You can't move player. cellInPathIndex - 1", Calls.StopMovingOnMap, 1);

        await game.DriveAsync("1,0 2,0 3,0", steps: 1);
        await game.CallAsync(Calls.StopMovingOnMap, 2);

        Assert.Equal(new Int2(3, 0), game.Map.PlayerPosition);
        await game.ChangesNothingAsync("empty path", Calls.StopMovingOnMap, 1);
    }

    [Fact]
    public async Task Car_upgrades_increase_the_visible_area_and_reduce_the_fuel_for_each_cell_to_a_minimum_of_one()
    {
        Game game = await Trips.OnMapAsync();
        game.Player.Map.MapInfo = Sketch.Draw(["C.....qq"]);
        game.Player.Garage.Stats[CarStatsEnum.Sight] = 5;
        game.Player.Garage.Stats[CarStatsEnum.Engine] = 9;

        await game.DriveAsync("1,0");

        Assert.Equal([false, true], game.Map.Quests.Select(chip => chip.IsHidden));
        Assert.Equal(Sketch.Fuel - 1, game.Map.CurrentFuel);
    }

    [Fact]
    public async Task A_battle_starts_only_next_to_a_monster_and_if_the_client_sends_the_correct_squad_power()
    {
        Game game = await Trips.OnMapAsync();
        decimal power = game.Car.ReservedHeroes.GetPower();
        await game.ChangesNothingAsync("There are no monsters! Cell x:0  y:0", Calls.StartFight);
        await game.ChangesNothingAsync("ModelPlayer.Battle.Monster == null", Calls.StartMapBattle, power);

        await game.DriveAsync(PathToMonster);
        await game.CallAsync(Calls.StartFight);
        await game.ChangesNothingAsync("Start map battle power mismatch", Calls.StartMapBattle, power + 0.000001m);

        await game.DriveAsync("3,1");
        await game.ChangesNothingAsync("out of reach", Calls.StartMapBattle, power);
    }

    [Fact]
    public async Task Starting_a_running_battle_again_changes_neither_its_state_nor_the_opponent()
    {
        Game game = await Trips.OnMapAsync();
        Msg.BattleInitData first = await StartBattleAsync(game);
        MonsterChip opponent = game.Map.Monsters[0];
        game.Map.Monsters.Insert(0, new MonsterChip("boss", isHidden: false, ThreatLevelEnum.High, opponent.Position));

        await game.CallAsync(Calls.StartFight);
        var again = await game.CallAsync(Calls.StartMapBattle, game.Car.ReservedHeroes.GetPower());

        Assert.True(first.Success);
        Assert.Equal(first, again);
        Assert.Same(opponent, game.Player.Battle.Monster);
    }

    [Theory]
    [InlineData(nameof(Calls.Recall), null)]
    [InlineData(nameof(Calls.EvacuateForAds), null)]
    [InlineData(nameof(Calls.EvacuateForPayment), null)]
    [InlineData(nameof(Calls.UnloadCar), 0)]
    [InlineData(nameof(Calls.UnloadWithRemoveLoot), 0)]
    public async Task An_expedition_cannot_be_ended_during_a_battle(string method, object? argument)
    {
        Game game = await Trips.OnMapAsync();
        await StartBattleAsync(game);

        await game.ChangesNothingAsync("A map battle is running", method, argument);
    }

    [Fact]
    public async Task Map_requests_are_rejected_after_the_expedition_has_ended()
    {
        Game game = await Trips.OnMapAsync();
        await game.DriveAsync(PathToMonster + " 3,1", steps: 5);
        await game.CallAsync(Calls.StartFight);
        await game.CallAsync(Calls.EvacuateForAds);

        Assert.False((await game.CallAsync(Calls.StartMapBattle, game.Car.ReservedHeroes.GetPower())).Success);
        await game.ChangesNothingAsync("not on the map", Calls.StartFight);
        await game.ChangesNothingAsync("not on the map", Calls.LootSync, new Msg.LootSyncRequest());
        await game.ChangesNothingAsync("You can't move player", Calls.StopMovingOnMap, 1);
    }

    private static async Task<Msg.BattleInitData> StartBattleAsync(Game game)
    {
        await game.DriveAsync(PathToMonster);
        await game.CallAsync(Calls.StartFight);
        return await game.CallAsync(Calls.StartMapBattle, game.Car.ReservedHeroes.GetPower());
    }
}
