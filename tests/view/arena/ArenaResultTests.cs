using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.View.Arena;

namespace Cinderlot.Client.View.Tests.Arena;

public sealed class ArenaResultTests
{
    [Theory]
    [InlineData("English", 1512, true, "1350", "1550")]
    [InlineData("Russian", 1512, false, "1350", "1550")]
    [InlineData("English", 1548, true, "1550", "1800")] // the player reaches the next league
    public void After_an_arena_battle_the_change_of_the_rating_is_animated(
        string language, int elo, bool win, string lowest, string highest)
    {
        using TestClient game = ArenaVisit.Enter(language, elo);
        game.ChooseSquad();
        Fight(game, win);
        BattleResult result = Result(game);
        Assert.Contains("1350", result.Words());
        float start = Bar(result);

        game.Stage.RunFor(elo == 1548 ? 1.4 : 0.5);
        game.Stage.Picture($"result-{language}-{elo}-under-way");
        game.Stage.RunFor(4);
        game.Stage.Picture($"result-{language}-{elo}");
        Assert.NotEqual(start, Bar(result));
        Assert.Contains(lowest, result.Words());
        Assert.Contains(highest, result.Words());

        game.Stage.Click(result);
        game.RunUntil<ArenaEntryState>();
    }

    [Fact]
    public void During_the_first_arena_battles_of_a_season_a_ring_shows_the_progress_and_then_the_league_appears()
    {
        using TestClient game = ArenaVisit.Enter(more: seed => seed.Set(ResourceEnum.ArenaInterst, 100));
        int battles = game.Get<IArenaModel>().CalibrationRequired.Value;
        game.ChooseSquad();

        for (int battle = 1; battle <= battles; battle++)
        {
            Fight(game, win: true);
            game.Stage.RunFor(0.7);
            game.Stage.Picture($"result-calibration-{battle}");
            BattleResult result = Result(game);
            Assert.Contains($"{battle}", result.Words());
            Assert.Equal(0, Rating(result).Alpha);
            if (battle == battles) break;

            game.Stage.Click(result);
            game.RunUntil<ArenaEntryState>();
            game.Stage.RunFor(0.3);
        }

        BattleResult last = Result(game);
        game.RunUntil(() => Rating(last).Alpha == 1);
        game.Stage.RunFor(0.1);
        float start = Bar(last);
        game.Stage.RunFor(0.5);
        game.Stage.Picture("result-placed");
        Assert.NotEqual(start, Bar(last));
    }

    private static BattleResult Result(TestClient game) => game.Stage.Views<BattleResult>().Single();

    private static CanvasGroup Rating(BattleResult result) => result.GetInChildren<Leagues>()!.GetInParents<CanvasGroup>()!;

    private static float Bar(BattleResult result) =>
        result.GetAllInChildren<DeltaProgressbar>().Single().GetAllInChildren<Image>()
            .First(image => image.Sprite!.Name.EndsWith("plain")).FillAmount;

    private static void Fight(TestClient game, bool win)
    {
        game.Stage.Tap("arena_fight_button_label");
        game.RunUntil<UpdateQueueViewState>();
        var field = new TestBattle(game);

        // Heroes who fought automatically in the previous battle still do. Without Auto(false), they could win while the test waits for the
        // server.
        if (win) Assert.True(field.Auto(false).KillEnemies().Fight());
        else field.Surrender();
        game.Stage.RunFor(0.1);
    }
}
