using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.View.Arena;

namespace Cinderlot.Client.View.Tests.Arena;

/// <summary>Tests the arena with an interrupted connection and with random input.</summary>
public sealed class InterruptedArenaTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void The_server_accepts_all_actions_caused_by_random_input_in_the_arena(int seed)
    {
        using TestClient game = ArenaVisit.Enter(elo: 2290, more: player => player
            .Set(ResourceEnum.ArenaInterst, 4).Set(CurrencyEnum.VictoryToken, 900).Set(CurrencyEnum.Hard, 900));
        game.AddPlayers(60, bestElo: 2400);
        var random = new System.Random(seed);
        int connections = game.Connection.ConnectionAttempts;
        for (int tap = 0; tap < 250; tap++)
        {
            if (game.Place is DowntownState)
            {
                game.Settle();
                game.Get<IMainStateMachine>().Event(DowntownState.OpenArena);
            }

            game.ActRandomly(random);
        }

        game.Settle();
        Assert.Equal(connections, game.Connection.ConnectionAttempts);
    }

    [Fact]
    public void If_the_connection_is_lost_on_the_result_screen_of_the_arena_the_result_stays_the_same()
    {
        using TestClient game = ArenaVisit.Enter(elo: 1512);
        game.ChooseSquad();
        game.Stage.Tap("arena_fight_button_label");
        game.RunUntil<UpdateQueueViewState>();
        Assert.True(new TestBattle(game).KillEnemies().Fight());
        game.Stage.RunFor(4);
        BattleResult result = game.Stage.Views<BattleResult>().Single();
        string[] words = result.Words();

        game.CutAndReconnect();
        game.Stage.RunFor(1);
        Assert.Equal(words, result.Words());
        game.Stage.Click(result);
        game.RunUntil<ArenaEntryState>();
    }
}
