using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.LootSync;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.Battle;
using Brassfold.Cinderlot.ViewModel.Expedition;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class TripTests
{
    private const string WeakSquad = "squad_litter";
    private const string Plate = "material_plate_common";

    private static readonly Int2[] Cells = MapActions.Cells;

    [Fact]
    public void The_squad_in_the_second_car_can_win_a_battle_and_bring_the_loot_home()
    {
        using TestClient game = MapActions.InTown();
        ulong[] squad = [.. game.Tavern.FreeHeroes.Take(4).Select(hero => hero.Id)];
        game.OpenExpedition();
        game.Get<IExpeditionViewModel>().OpenGarage();
        game.Get<IGarageViewModel>().BuyNewCarClick();
        game.Get<IInputCarNameViewModel>().Accept("Mule");
        game.Settle();
        game.Get<IGarageViewModel>().AllCars[1].ActionButtonPressed();
        game.StartTrip();

        // Restarts the game while the second car is on the map.
        game.LogIn(PutMonsterOnThePath);
        game.DriveTo(Cells[9]);
        Win(game);
        Assert.IsType<LootSyncState>(game.Window);
        string[] loot = [.. game.Get<ILootSyncModel>().Loot.Select(item => item.Key)];
        Assert.True(game.Get<ILootSyncModel>().CollectAllButtonPressed());

        // After the battle and the loot, the car continues its drive automatically.
        game.ReportSteps();
        Assert.Equal(Cells[9], game.CarCell);
        Assert.Empty(game.Map.CurrentLocation.Monsters);

        game.DriveTo(MapActions.Home);
        game.Accept();
        game.RunUntil<ExpeditionReturnState>();
        game.Get<IReturnPopup>().Go();
        game.Settle();

        Assert.All(game.Garage.AllCars, car => Assert.Equal(CarState.Free, car.State.Value));
        Assert.All(loot, key => Assert.Contains(game.Get<IWarehouseModel>().Items, item => item.Key == key));
        game.OpenExpedition();
        Assert.Equal(squad, game.Get<IExpeditionViewModel>().HeroesSquad.Select(seat => seat.Hero.Value!.Id));
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_car_stays_at_the_exit_of_the_map_if_the_player_declines_to_go_home()
    {
        using TestClient game = MapActions.OnMap(PutMonsterOnThePath);
        game.DriveTo(Cells[9]);
        Win(game);
        game.Get<ILootSyncModel>().CollectAllButtonPressed();
        game.ReportSteps();

        game.DriveTo(MapActions.Home);
        game.Decline();
        game.Settle();

        Assert.IsType<StayOnMapState>(game.Window);
        Assert.Equal(MapActions.Home, game.CarCell);
        game.AssertCarAsOnServer();
    }

    [Fact]
    public void If_the_connection_is_lost_in_the_loot_window_the_loot_is_offered_again()
    {
        using TestClient game = MapActions.OnMap(PutMonsterOnThePath);
        game.DriveTo(Cells[9]);
        Win(game);
        ILootSyncModel loot = game.Get<ILootSyncModel>();
        ulong[] found = [.. loot.Loot.Select(item => item.Id)];
        loot.MoveToTrunk(found[0]);

        game.CutAndReconnect();

        Assert.IsType<LootSyncState>(game.Window);
        Assert.Equal(found, loot.Loot.Select(item => item.Id));
        loot.CollectAllButtonPressed();
        Assert.IsType<StayOnMapState>(game.Window);
        game.AssertCarAsOnServer();
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void If_the_connection_is_lost_while_a_monster_is_about_to_attack_it_attacks_again()
    {
        using TestClient game = MapActions.OnMap();
        new TestBattle(game).PlaceEnemies(WeakSquad);
        game.Get<INestedStateMachine>().Event(MapState.ToBattleAnalyzerWithAnimation);
        Assert.IsType<MapWaitAnimationState>(game.Window);

        game.CutAndReconnect();

        Assert.IsType<MapWaitAnimationState>(game.Window);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void If_the_connection_is_lost_at_the_start_of_a_quest_battle_the_battle_starts_again_automatically(bool afterRestart)
    {
        using TestClient game = MapActions.OnMap(
            world: DrivingTests.Story("chip gate", $"on reach:gate; talk draw; fight {WeakSquad}; on win; exit"));
        game.DriveTo(Cells[3]);
        IQuestManager quests = game.Get<IQuestManager>();
        long receivedBefore = game.Connection.Responses.Bytes;
        game.Connection.Responses.Hold();
        quests.SetDialogueOption(quests.Options.Value!.Single().LongKey, showReplica: false);
        game.RunUntil(() => game.Connection.Responses.Bytes > receivedBefore && game.OnServer.Quests.GetBattleInfo() is not null);

        game.Connection.Cut();
        if (afterRestart) game.LogIn();
        Win(game);
        if (game.Window is LootSyncState) game.Get<ILootSyncModel>().LeaveButtonPressed();
        game.Settle();

        Assert.IsType<StayOnMapState>(game.Window);
        Assert.Equal(Cells[3], game.CarCell);
        Assert.Null(game.OnServer.Quests.GetBattleInfo());
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void If_a_quest_has_two_battles_in_a_row_the_second_one_starts_after_the_result_of_the_first_was_closed()
    {
        using TestClient game = MapActions.OnMap(
            world: DrivingTests.Story("chip gate", $"on reach:gate; fight {WeakSquad}; on win; fight {WeakSquad}; on town"));
        game.DriveTo(Cells[3]);

        for (int battle = 0; battle < 2; battle++)
        {
            Win(game);
            if (game.Window is LootSyncState) game.Get<ILootSyncModel>().LeaveButtonPressed();
        }

        Assert.IsType<StayOnMapState>(game.Window);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void If_the_squad_loses_a_battle_a_pending_quest_battle_starts_on_the_next_trip()
    {
        var world = MapActions.WithStory($"on town; on Soft>=2000000000; fight {WeakSquad}; on win; exit");
        using TestClient game = MapActions.OnMap(world: world);
        TestBattle battle = new TestBattle(game).Attack(WeakSquad);
        game.OnServer.Currencies.Set(CurrencyEnum.Soft, int.MaxValue, "");
        battle.Surrender();
        battle.Leave();

        game.Depart();
        game.RunUntil<IFightState>();

        Assert.Equal(WeakSquad, game.OnServer.Quests.GetBattleInfo()?.Key);
    }

    [Theory]
    [InlineData("health -50")]
    [InlineData($"monsters {WeakSquad} {MapActions.Plains} here")]
    public void If_a_quest_changes_heroes_or_monsters_after_its_battle_client_and_server_still_have_the_same_data(string step)
    {
        step = step.Replace("here", $"{Cells[3].x},{Cells[3].y}");
        using TestClient game = MapActions.OnMap(
            world: DrivingTests.Story("chip gate", $"on reach:gate; fight {WeakSquad}; on win; {step}; on town"));
        game.DriveTo(Cells[3]);

        Win(game);
        if (game.Window is LootSyncState) game.Get<ILootSyncModel>().LeaveButtonPressed();
        game.Settle();

        game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_quest_that_hurts_the_heroes_at_the_start_of_a_trip_also_changes_their_health_on_the_screen()
    {
        using TestClient game = MapActions.OnMap(world: MapActions.WithStory("on town; on power>=1; health -50"));

        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData("on Fuel<200; give Fuel=50; on Fuel>=199; take Fuel=180")]
    [InlineData($"on Soft>=1000040; take {Plate}=2")]
    [InlineData($"on enter:{MapActions.Plains}; on town; health -50")] // has no effect, because quests do not hurt heroes in town
    public void If_the_return_from_a_trip_continues_a_quest_client_and_server_still_have_the_same_data(string steps)
    {
        using TestClient game = MapActions.OnMap(
            seed => seed.Load(Plate, 3).Give("questitem_aviafuel").Player.Garage.Cars[0].Trunk.AddSoft(40),
            MapActions.WithStory($"on town; {steps}"));
        game.Map.GoTeleport();
        game.Get<IEvacuationPopupViewModel>().EvacuateForPayment();
        game.RunUntil<ExpeditionReturnState>();
        game.Settle();
        game.AssertSameAfterLogin();

        game.Get<IReturnPopup>().Go();
        game.Settle();
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void Items_that_are_removed_in_the_camp_are_lost_only_if_the_player_confirms_it()
    {
        using TestClient game = MapActions.OnMap(seed => seed.Load(Plate, 4));
        ILootSyncModel loot = game.Get<ILootSyncModel>();
        game.Map.GoCamping();
        game.Get<ICampingPopupViewModel>().OpenInventory();
        loot.UpdateTrunk();
        game.Settle();

        loot.MoveToLoot(loot.CarTrunk[0].Id);
        loot.MoveToLoot(loot.CarTrunk[0].Id);
        loot.ToDiscardtrashDialogue();
        game.Decline();
        game.Settle();
        Assert.Equal(4, game.Garage.AllCars[0].Peek(Plate));

        loot.ToDiscardtrashDialogue();
        game.Accept();
        game.Settle();

        Assert.IsType<CampingState>(game.Window);
        Assert.Equal(2, game.Garage.AllCars[0].Peek(Plate));
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_player_can_watch_videos_to_get_fuel_and_to_double_the_money_from_a_trip()
    {
        var ads = new WatchedAds { IsSkipped = true };
        using TestClient game = MapActions.InTown(seed => seed.Set(ResourceEnum.Fuel, 3), installers: ads.Installer);
        game.OpenExpedition();
        IExpeditionViewModel screen = game.Get<IExpeditionViewModel>();
        foreach (int expected in (int[])[3, screen.FuelAmount.Value.y])
        {
            Assert.True(screen.FuelAdsAvailable.Value);
            screen.OpenFuelAds();
            game.Accept();
            game.Settle();
            Assert.Equal(expected, screen.FuelAmount.Value.x);
            ads.IsSkipped = false;
        }

        game.StartTrip();
        game.LogIn(seed => seed.Player.Garage.Cars[0].Trunk.AddSoft(40));
        game.Advance(TimeSpan.FromHours(1));
        game.Map.GoTeleport();
        game.Get<IEvacuationPopupViewModel>().EvacuateForAds();
        game.Accept();
        game.RunUntil<ExpeditionReturnState>();

        game.Advance(TimeSpan.FromHours(1));
        IReturnPopup popup = game.Get<IReturnPopup>();
        popup.Double();
        game.Accept();
        game.Settle();

        Assert.Equal((80, true, false), (popup.Soft.Value, popup.Doubled.Value, popup.DoubleInteractive.Value));
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_new_player_starts_on_the_map_with_a_dialogue_of_the_story()
    {
        using var game = TestClient.Play(world: TestWorld.Authored);

        game.RunUntil<Model.Fsm.InmapQuestDalogueState>();

        Assert.Equal("location_tutorial", game.Map.CurrentLocation.Key);
        Assert.False(game.Map.BottomPanelActive.Value);
        Assert.NotEmpty(game.Map.Heroes);
        Assert.Equal("location_tutorial", game.Map.FavoriteQuest.Value?.LocationKey.Value);
    }

    private static void PutMonsterOnThePath(Seed seed) =>
        seed.Player.Map.MapInfo!.Monsters.Add(new(WeakSquad, isHidden: true, ThreatLevelEnum.Low, Cells[6]));

    /// <summary>Lets the AI fight for the heroes, and returns to the map.</summary>
    private static void Win(TestClient game)
    {
        game.RunUntil<IFightState>();
        Assert.True(new TestBattle(game).Fight());
        game.Get<IVictoryViewModel>().Close();
        game.RunUntil<IMapState>();
        game.Settle();
    }
}
