using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.ViewModel.Expedition;
using Brassfold.Common.Model.Connection;
using Brassfold.Common.View.Fsm;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

/// <summary>Tests a lost connection during the change from one scene to another.</summary>
public sealed class InterruptedTripTests
{
    [Fact]
    public void If_a_battle_starts_while_the_connection_is_lost_the_game_reconnects_only_once()
    {
        using Playthrough game = DriveTowardsAmbush();
        int connections = game.Connection.ConnectionAttempts;

        // Lets the car meet the monsters after the connection was cut, but before the game has reacted to that.
        game.Get<IConnectionManager>().OnStatusChanged += (_, _) => DriveIntoAmbush(game);
        game.Connection.Cut();
        game.Connection.Responses.Hold();
        game.RunUntil<IConnectionLostState>();

        game.RunUntil(() => game.Connection.Responses.IsHolding);
        game.Reconnect();
        game.Pass(seconds: 1);
        Assert.IsType<GameLoadState>(game.Place);
        Assert.Equal(connections + 1, game.Connection.ConnectionAttempts);
        game.Connection.Responses.Release();

        AssertStaysOnTheMap(game);
    }

    [Fact]
    public void If_the_request_for_a_battle_is_lost_the_map_is_loaded_again()
    {
        using Playthrough game = DriveTowardsAmbush();
        game.Connection.Requests.Hold();
        game.ReportSteps();
        game.RunUntil<BattleEntryState>();

        game.Connection.Cut();
        game.Reconnect();

        AssertStaysOnTheMap(game);
    }

    [Theory]
    [InlineData("request")]
    [InlineData("answer")]
    public void If_the_connection_is_lost_at_the_start_of_a_trip_the_loading_screen_disappears(string lost)
    {
        using Playthrough game = Playthrough.Resume(GameFiles.WithoutStory, seed => seed.ReadyForTrip());
        ILocationInfoViewModel plains = game.Reach<DowntownEntryState>().SelectPlains();
        game.WaitForAnalytics();
        StreamProxy.Direction direction = lost == "request" ? game.Connection.Requests : game.Connection.Responses;

        direction.Hold();
        plains.GoOnMap();
        game.RunUntil(() => direction.IsHolding && game.Scenes.Contains("MapScene"));
        game.Pass(seconds: 0.3);
        Assert.True(game.Shows<LoadingView>());
        Assert.DoesNotContain($"{1:P0}", game.Stage.Texts()); // a change of the scene reports no progress
        game.Connection.Cut();

        game.RunUntil<IConnectionLostState>();
        game.Pass(seconds: 0.3);
        game.Stage.Picture("flow-departure-lost");
        Assert.False(game.Shows<LoadingView>());
        game.Reconnect();

        // If only the response was lost, the server has already moved the player to the map.
        if (lost == "answer") game.Reach<StayOnMapState>().DriveHome();
        game.Reach<DowntownEntryState>().StartTrip();
        game.Pass(seconds: 0.3);
        Assert.Equal(["CommonScene", "MapScene"], game.Scenes);
        Assert.False(game.Shows<LoadingView>());
    }

    private static Playthrough DriveTowardsAmbush()
    {
        Playthrough game = Playthrough.Resume(GameFiles.WithoutStory, seed => seed.ReadyForTrip(), earlier =>
        {
            earlier.StartTrip();
            earlier.LogIn(seed => seed.Player.Map.MapInfo!.Monsters.Add(
                new("squad_litter", isHidden: true, Lib.Storage.Maps.ThreatLevelEnum.Low, MapActions.Cells[6])));
        });
        game.Reach<StayOnMapState>().StartDrive(MapActions.Cells[9]);
        game.Settle();
        return game;
    }

    private static void DriveIntoAmbush(Playthrough game)
    {
        while (game.Window is MoveOnMapState && !game.Map.MovementStopped.Value) game.Map.StepDone();
    }

    private static void AssertStaysOnTheMap(Playthrough game)
    {
        game.Reach<StayOnMapState>().Pass(seconds: 10, eachFrame: () => Assert.IsType<StayOnMapState>(game.Window));
        Assert.Equal(["CommonScene", "MapScene"], game.Scenes);
        game.DriveTo(MapActions.Cells[2]);
        Assert.Equal(MapActions.Cells[2], game.CarCell);
    }
}
