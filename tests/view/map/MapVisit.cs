using System.Numerics;
using System.Text.RegularExpressions;
using Brassfold.Cinderlot;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.ViewModel.Battle;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Cinderlot.Client.View.Tests.Map;

/// <summary>Opens the map for tests, and finds its cells on the screen.</summary>
internal static class MapVisit
{
    public const string Plains = "location_greatplains";

    private static readonly IStuff PeacefulPlains = TestWorld.EditedWithoutStory(NoMonsters);

    /// <summary>Removes the random monsters of the plains, which could stop a drive by chance.</summary>
    public static (string File, Func<string, string> Edit) NoMonsters =>
        ("Dungeons.csv", table => Regex.Replace(table, $@"{Plains},\d+,\d+,\d+", $"{Plains},0,0,0"));

    public static TestClient To(string location, Action<Seed>? seed = null, IStuff? world = null)
    {
        TestClient game = TestClient.Watch(
            player =>
            {
                player.Veteran().Squad(10);
                seed?.Invoke(player);
            },
            world ?? PeacefulPlains);
        game.DriveTo(location);
        return game;
    }

    public static void DriveTo(this TestClient game, string location)
    {
        new TestBattle(game).Depart(location);
        game.Settle();
        game.Stage.RunFor(0.2);
    }

    public static ILocationViewModel Location(this TestClient game) => game.Get<IMapViewModel>().CurrentLocation;

    public static Int2 CarCell(this TestClient game) => game.Location().CarPositionInMatrix.Value;

    /// <summary>Returns the position of a cell's centre on the screen.</summary>
    public static Vector2 PointOf(this TestClient game, Int2 cell)
    {
        Vector2 position = game.Location().DrawParams.PositionOf(cell);
        return game.Stage.Display.MainCamera.WorldToScreen(new(position, 0)).XY();
    }

    public static void Tap(this TestClient game, Int2 cell)
    {
        game.Stage.Click(game.PointOf(cell));
        game.Stage.RunFrames(2);
    }

    /// <summary>Drives to a cell. The first click shows the route, the second starts the drive.</summary>
    public static void Drive(this TestClient game, Int2 cell)
    {
        game.Tap(cell);
        game.Tap(cell);
        Assert.IsType<MoveOnMapState>(game.Window);
        game.RunUntil(() => game.Window is not MoveOnMapState);
    }

    /// <summary>Wins the battle against the enemy that the car has met, and returns to the map.</summary>
    public static void Win(this TestClient game)
    {
        game.RunUntil(() => game.Window is BattleAnalyzerState or UserSelectSkillState);
        if (game.Window is BattleAnalyzerState) game.Get<IMapModel>().StartFight();
        game.RunUntil<UserSelectSkillState>();
        Assert.True(new TestBattle(game).Fight());
        game.Get<IVictoryViewModel>().Close();
        game.RunUntil(() => game.Window is LootSyncState or StayOnMapState);
        game.Stage.RunFor(0.5);
    }

    /// <summary>Leaves the loot behind, if there is any, and continues.</summary>
    public static void LeaveLoot(this TestClient game)
    {
        if (game.Window is LootSyncState) game.Stage.Tap("combat_loot_leave_button");
        game.Stage.RunFor(0.5);
        if (game.Window is LeaveLootDialogueState) game.Stage.Tap("expedition_trunk_dump_accept");
    }
}
