using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.ViewModel;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class DrivingTests
{
    private static readonly Int2[] Cells = MapActions.Cells;

    [Fact]
    public void The_first_click_shows_the_path_and_the_second_starts_the_car()
    {
        using TestClient game = MapActions.OnMap();
        int fuel = game.Map.CurrentCarFuel.Value;

        game.Map.HandleSingleTouch(new Int2(-1, 0));
        game.Map.HandleSingleTouch(Cells[4]);
        Assert.Equal(4, game.Map.CurrentLocation.PathDrawer.Value!.Count);

        // After a click on the car, the path is hidden. The next click on the goal only shows the path again and does not start the drive.
        game.Map.HandleSingleTouch(Cells[0]);
        game.Map.HandleSingleTouch(Cells[0]);
        Assert.Empty(game.Map.CurrentLocation.PathDrawer.Value!);
        Assert.IsType<StayOnMapState>(game.Window);

        game.DriveTo(Cells[4]);

        Assert.IsType<StayOnMapState>(game.Window);
        Assert.Equal((Cells[4], fuel - 4 * game.Map.CurrentLocation.MovementCost), (game.CarCell, game.Map.CurrentCarFuel.Value));
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_second_click_on_an_unreachable_cell_starts_the_drive_along_the_path_that_the_first_click_has_shown()
    {
        using TestClient game = MapActions.OnMap();
        Int2 rock = new(2, 0);
        int[,] grid = game.Map.CurrentLocation.DrawParams.PatencyMap;
        Assert.All(PathFinding.GetNeighbors(rock, grid), cell => Assert.Equal(0, grid[cell.x, cell.y]));

        // Repeated several times, because the path to the rock ends on a random cell near it.
        for (int drive = 0; drive < 5; drive++)
        {
            do game.Map.HandleSingleTouch(rock);
            while (game.Map.CurrentLocation.PathDrawer.Value is not [_, ..]); // the path may end on the car's own cell
            Int2 end = game.Map.CurrentLocation.PathDrawer.Value![^1];

            game.Map.HandleSingleTouch(rock);
            Assert.IsType<MoveOnMapState>(game.Window);
            game.ReportSteps();
            Assert.Equal(end, game.CarCell);
        }

        game.AssertCarAsOnServer();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_click_or_the_Escape_key_stops_the_car_at_the_next_cell(bool byTap)
    {
        using TestClient game = MapActions.OnMap();
        game.StartDrive(Cells[^1]);
        game.ReportSteps(2);

        if (byTap) game.Map.HandleSingleTouch(Cells[0]);
        else game.Get<IGlobalBackViewModel>().Back();
        game.ReportSteps();

        Assert.Equal(Cells[3], game.CarCell);
        Assert.Null(game.Map.CurrentLocation.FullPath.Value);
        game.AssertCarAsOnServer();
    }

    [Fact]
    public void If_the_connection_is_lost_during_a_drive_the_car_returns_to_its_position_on_the_server()
    {
        using TestClient game = MapActions.OnMap();
        game.DriveTo(Cells[2]);
        game.StartDrive(Cells[^1]);
        game.ReportSteps(3);

        game.CutAndReconnect();

        Assert.IsType<StayOnMapState>(game.Window);
        Assert.Equal(Cells[2], game.CarCell);
        game.DriveTo(Cells[5]);
        game.AssertCarAsOnServer();
    }

    [Theory]
    [InlineData(false, 5)]
    [InlineData(true, 2)] // the server knows only the position where the car stopped last
    public void After_quitting_during_a_drive_the_car_is_at_the_last_position_that_reached_the_server(bool isCut, int steps)
    {
        using TestClient game = MapActions.OnMap();
        int fuel = game.Map.CurrentCarFuel.Value;
        int step = game.Map.CurrentLocation.MovementCost;
        game.DriveTo(Cells[2]);
        game.StartDrive(Cells[^1]);
        game.ReportSteps(3);
        if (isCut) game.Connection.Cut();

        game.LogIn();

        Assert.IsType<StayOnMapState>(game.Window);
        Assert.Equal((Cells[steps], fuel - steps * step), (game.CarCell, game.Map.CurrentCarFuel.Value));
        game.DriveTo(Cells[6]);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void If_the_connection_is_lost_while_the_player_is_asked_to_go_home_the_car_stays_on_the_map()
    {
        using TestClient game = MapActions.OnMap();
        game.DriveTo(Cells[3]);
        game.DriveTo(MapActions.Home);
        Assert.IsType<RecallDialogueState>(game.Window);
        game.CutAndReconnect();
        Assert.IsType<StayOnMapState>(game.Window);
        Assert.Equal(MapActions.Home, game.CarCell);
        game.AssertCarAsOnServer();

        // The car also stays on the map if the player closes the program while the game asks whether to end the expedition.
        game.DriveTo(Cells[3]);
        game.DriveTo(MapActions.Home);
        Assert.IsType<RecallDialogueState>(game.Window);
        game.LogIn();
        Assert.Equal(MapActions.Home, game.CarCell);

        ClickCar(game);
        game.Decline();
        Assert.IsType<StayOnMapState>(game.Window);
        Assert.Equal(MapActions.Home, game.CarCell);
        game.AssertCarAsOnServer();

        game.DriveTo(Cells[3]);
        game.DriveTo(MapActions.Home);
        game.Decline();
        ClickCar(game);
        game.Accept();
        game.RunUntil<DowntownState>();
        game.Settle();

        Assert.Equal(CarState.Free, game.Garage.AllCars[0].State.Value);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_quest_object_that_starts_no_dialogue_does_not_block_the_car()
    {
        using TestClient game = MapActions.OnMap(world: Story("chip sign", "on reach:sign; give Soft=5; health -100; on town"));

        game.DriveTo(Cells[3]);

        Assert.IsType<StayOnMapState>(game.Window);
        Assert.True(game.Map.InputEnable.Value);
        Assert.All(game.Get<IMapModelInternal>().HeroesOnMap, hero => Assert.Equal(1, hero.Health.Value));
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_quest_object_on_the_path_starts_its_dialogue_only_if_the_car_stops_there()
    {
        using TestClient game = MapActions.OnMap(world: Story("chip sign", "on reach:sign; talk bye; exit"));
        game.StartDrive(Cells[^1]);
        game.ReportSteps(4);
        game.Map.HandleSingleTouch(Cells[0]);
        game.ReportSteps();
        Assert.Equal(Cells[5], game.CarCell);

        game.DriveTo(Cells[3]);
        Assert.IsType<InmapQuestDalogueState>(game.Window);
        Answer(game);

        Assert.IsType<StayOnMapState>(game.Window);
        game.AssertCarAsOnServer();
    }

    [Theory]
    [InlineData("on; on reach:sign; talk later; back 3", true)]
    [InlineData("on town", false)] // the quest has no dialogue for this marker yet
    public void A_click_on_the_car_repeats_the_dialogue_of_the_quest_marker_under_the_car(string steps, bool speaks)
    {
        using TestClient game = MapActions.OnMap(world: Story("mark sign", steps));
        game.DriveTo(Cells[3]);

        for (int time = 0; time < 2; time++)
        {
            if (speaks) Answer(game);
            Assert.IsType<StayOnMapState>(game.Window);
            Assert.True(game.Map.InputEnable.Value);
            ClickCar(game);
        }

        Assert.Equal(speaks, game.Window is InmapQuestDalogueState);
        if (speaks) Answer(game);
        game.DriveTo(Cells[0]);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_quest_object_that_a_dialogue_removes_and_adds_again_can_be_visited_again()
    {
        using TestClient game = MapActions.OnMap(world: Story("chip sign", "on reach:sign; talk again; unspawn 2; back 2"));

        for (int visit = 0; visit < 2; visit++)
        {
            game.DriveTo(Cells[3]);
            Answer(game);
            Assert.Equal(Cells[3], Assert.Single(game.Get<IMapModel>().CurrentLocation.Value!.QuestChipDatas).Position);
            game.DriveTo(Cells[0]);
        }

        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData("on reach:sign; talk bye; exit")]
    [InlineData("on town")] // the quest does not need this marker yet
    public void A_quest_marker_on_the_path_stops_the_car_but_the_player_can_then_continue_the_drive(string steps)
    {
        using TestClient game = MapActions.OnMap(world: Story("mark sign", steps));
        int fuel = game.Map.CurrentCarFuel.Value;
        int step = game.Map.CurrentLocation.MovementCost;
        game.StartDrive(Cells[6]);
        game.ReportSteps();
        Assert.Equal((Cells[3], fuel - 3 * step), (game.CarCell, game.Map.CurrentCarFuel.Value));
        game.AssertCarAsOnServer();

        if (game.Window is InmapQuestDalogueState) Answer(game);
        Assert.Equal(3, game.Map.CurrentLocation.FullPath.Value!.Count);
        game.ReportSteps();

        Assert.Equal((Cells[6], fuel - 6 * step), (game.CarCell, game.Map.CurrentCarFuel.Value));
        game.AssertCarAsOnServer();

        // A marker that still exists stops the car again on the way back. The drive then continues with the next steps.
        game.DriveTo(Cells[0]);
        game.ReportSteps();
        Assert.Equal(Cells[0], game.CarCell);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void After_a_dialogue_an_interrupted_drive_continues_but_a_planned_drive_does_not_start()
    {
        using TestClient game = MapActions.OnMap();
        IQuestManagerInternal quests = game.Get<IQuestManagerInternal>();
        game.StartDrive(Cells[5]);
        game.ReportSteps(2);
        quests.StartDialogue();
        Assert.True(game.Map.MovementStopped.Value);

        quests.StopDialogue();
        Assert.Equal(3, game.Map.CurrentLocation.FullPath.Value!.Count);
        game.ReportSteps();
        Assert.Equal(Cells[5], game.CarCell);

        game.Map.HandleSingleTouch(Cells[8]);
        quests.StartDialogue();
        quests.StopDialogue();

        Assert.IsType<StayOnMapState>(game.Window);
        game.AssertCarAsOnServer();
    }

    [Fact]
    public void A_quest_can_move_the_car_from_one_location_to_another()
    {
        using TestClient game = MapActions.OnMap(
            world: Story("chip gate", "on reach:gate; talk go; open location_craterlake; goto location_craterlake 0,0; on town"));
        game.DriveTo(Cells[3]);

        Answer(game);
        Assert.IsType<MapLoadingState>(game.Window);
        game.Map.TurnOffLoadingState();

        Assert.IsType<StayOnMapState>(game.Window);
        Assert.Equal("location_craterlake", game.Map.CurrentLocation.Key);
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData(false)] // the game does not ask at once whether the player wants to go home
    [InlineData(true)]
    public void If_a_quest_moves_the_car_within_a_location_only_a_person_on_the_new_cell_interrupts_the_player(bool toPerson)
    {
        Int2 target = toPerson ? Cells[7] : MapActions.Home;
        using TestClient game = MapActions.OnMap(world: MapActions.WithStory(
            $"on town; chip gate {MapActions.Plains} {Cells[3].x},{Cells[3].y}; on reach:gate; talk go; "
                + $"goto {MapActions.Plains} {target.x},{target.y}; on town",
            $"on town; chip sign {MapActions.Plains} {Cells[7].x},{Cells[7].y}; on reach:sign; talk bye; exit"));
        game.DriveTo(Cells[3]);

        Answer(game);

        Assert.Equal(toPerson, game.Window is InmapQuestDalogueState);
        if (toPerson) Answer(game);
        Assert.IsType<StayOnMapState>(game.Window);
        Assert.Equal(target, game.CarCell);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_player_cannot_fly_home_while_the_client_waits_for_a_dialogue()
    {
        using TestClient game = MapActions.OnMap(
            world: Story("chip gate", "on reach:gate; talk later; log gone; on reach:gate; talk go; exit"));
        game.DriveTo(Cells[3]);
        Answer(game);

        game.Connection.Requests.Hold();
        game.Map.HandleSingleTouch(Cells[3]);
        game.Map.GoTeleport();
        Assert.IsType<StayOnMapState>(game.Window);

        game.Connection.Requests.Release();
        game.RunUntil<InmapQuestDalogueState>();
    }

    private static void ClickCar(TestClient game)
    {
        game.Map.HandleSingleTouch(game.CarCell);
        game.ReportSteps();
        game.Settle();
    }

    /// <summary>Returns game tables with a quest that places an object or a marker on the plains, three steps from the start.</summary>
    internal static Lib.Storage.IStuff Story(string chip, string steps) =>
        MapActions.WithStory($"on town; {chip} {MapActions.Plains} {Cells[3].x},{Cells[3].y}; {steps}");

    internal static void Answer(TestClient game)
    {
        IQuestManager quests = game.Get<IQuestManager>();
        quests.SetDialogueOption(quests.Options.Value!.Single().LongKey, showReplica: false);
        game.Settle();
    }
}
