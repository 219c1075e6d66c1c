using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.View.Downtown;
using Brassfold.Cinderlot.View.Reward;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Expedition;
using Brassfold.Common.Model.Connection;
using Tarnel.Rpc.Net.Tcp;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Whatever way the player takes, the scene of his place stands, once and alone.</summary>
public sealed class SceneTests
{
    private const string Plate = "material_plate_common";

    [Fact]
    public void A_first_start_passes_the_load_three_times_and_builds_each_scene_once()
    {
        using var host = new TestHost { WithScreens = true };
        TestClient game = host.AddClient().Launch();
        List<string> loads = WatchLoads(game);

        game.RunUntil<IPrivacyPolicyState>();
        game.Get<IPrivacyPolicyViewModel>().Decline();
        game.RunUntil<ISwitchAccountEntryState>();
        game.Get<ILoginViewModel>().LoginGuest();
        game.RunUntil<DowntownEntryState>();
        game.Settle();

        Assert.Equal(["CommonScene", "MenuScene"], loads);
        Assert.Single(game.Stage.Views<DowntownView>());
        Assert.Single(game.Stage.Views<CommonRewardView>());
    }

    [Fact]
    public void Twenty_trips_to_the_map_leave_no_object_and_no_binding_behind()
    {
        using TestClient game = TestClient.Watch(
            seed => seed.Veteran().FillTavern(4).Set(ResourceEnum.Fuel, 100_000).Player.Garage.SetUnlocked(Road.Plains, true), Road.Empty);
        string[] first = [];

        for (int trip = 1; trip <= 20; trip++)
        {
            game.SetOut();
            AssertStandsAlone(game, "MapScene");
            DriveHome(game);
            if (game.Window is ExpeditionReturnState) game.Get<IReturnPopup>().Go();
            game.Settle();
            AssertStandsAlone(game, "MenuScene");

            // The first trips build what is only made when it is needed.
            if (trip == 3) first = Count();
        }

        string[] last = Count();
        Assert.True(first.SequenceEqual(last), string.Join('\n', ["Before:", .. first.Except(last), "After:", .. last.Except(first)]));

        string[] Count()
        {
            game.Stage.RunFor(2);
            game.Settle();
            return Census.Of(game.Stage);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_fight_that_is_asked_for_on_a_dead_line_ends_in_a_reload_that_nothing_late_spoils(bool isReconnecting)
    {
        using TestClient game = Road.OnMap(seed => seed.Player.Map.MapInfo!.Monsters.Add(
            new("squad_litter", isHidden: true, Lib.Storage.Maps.ThreatLevelEnum.Low, Road.Cells[6])));
        game.Line.Requests.Hold();
        game.StartDrive(Road.Cells[9]);
        if (isReconnecting)
        {
            int connections = game.Line.Connections;
            game.Line.Cut();
            game.Line.Answers.Hold();
            game.RunUntil(() => game.Line.Connections > connections);

            // The overlay takes no taps, so this is all that can reach the game: the failure of the fight's request.
            game.Enter(DefaultState.ConnectionLost);
        }
        else
        {
            game.Roll();
            game.RunUntil<MapToBattleSceneState>();
            game.Line.Cut();

            // Nobody presses the button in the frame in which its window opens, before the connection has said that it is gone.
            game.RunUntil(() => game.Get<IConnectionManager>().Status == RpcClientStatus.Disconnected);
        }

        game.RunUntil<IConnectionLostState>();
        game.Get<IConnectionLostViewModel>().Reconnect();
        game.RunFrames(10);
        game.Line.Answers.Release();

        game.RunUntil<StayOnMapState>();
        game.Linger(TimeSpan.FromSeconds(1));
        game.Settle();
        Assert.IsType<StayOnMapState>(game.Window);
        AssertStandsAlone(game, "MapScene");
    }

    [Fact]
    public void Who_was_saved_on_the_map_starts_there_and_brings_the_load_of_that_very_car_home()
    {
        using TestClient game = Road.InTown();
        game.OpenExpedition();
        game.Get<IExpeditionViewModel>().OpenGarage();
        game.Get<IGarageViewModel>().AllCars[1].ActionButtonPressed();
        game.SetOut();
        game.LogIn(seed => seed.Load(Plate, 3));

        List<string> loads = WatchLoads(game.Launch());
        List<Type> windows = [];
        game.Get<INestedStateMachine>().OnStateChanged += (_, to, _) => windows.Add(to);
        game.RunUntil<StayOnMapState>();
        Assert.Equal(["CommonScene", "MapScene"], loads);
        Assert.Contains(typeof(CheckForLootState), windows);

        DriveHome(game);
        game.RunUntil<ExpeditionReturnState>();
        Assert.Equal(3, game.Garage.AllCars[1].Peek(Plate));
        Assert.Single(game.Get<IReturnPopup>().Items.Value);
    }

    [Fact]
    public void Who_was_saved_in_a_battle_starts_there()
    {
        using TestClient game = TestClient.Play(seed => seed.Veteran().Squad(10));
        new Battlefield(game).Attack("squad_litter");

        List<string> loads = WatchLoads(game.Launch());
        game.RunUntil<BattleState>();

        Assert.Equal(["CommonScene", "BattleScene"], loads);
    }

    private static List<string> WatchLoads(TestClient game)
    {
        List<string> loads = [];
        game.Stage.Scenes.SceneLoaded += scene => loads.Add(scene.Name);
        return loads;
    }

    private static void AssertStandsAlone(TestClient game, string scene) =>
        Assert.Equal(["CommonScene", scene], game.Stage.Scenes.Loaded.Select(each => each.Name));

    private static void DriveHome(TestClient game)
    {
        game.DriveTo(Road.Cells[3]);
        game.DriveTo(Road.Home);
        game.Accept();
        game.RunUntil<DowntownState>();
        game.Settle();
    }
}
