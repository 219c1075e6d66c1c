using Brassfold.Cinderlot.Model.Fsm.Arena;
using Cinderlot.Client.View.Tests.Tutorial;

namespace Cinderlot.Client.View.Tests.Arena;

public sealed class ArenaTutorialTests
{
    [Fact]
    public void A_new_player_plays_the_arena_tutorial_and_then_chooses_a_name()
    {
        using TestClient game = ArenaVisit.Enter(elo: 1512, more: seed =>
        {
            seed.RestartTutorials(TutorialEnum.tutorial_arena);
            seed.Player.PlayerInfo.IsNameSelected = false;
        });

        Assert.Equal(Enumerable.Range(1, 5).Select(number => $"tutorial_arena_s{number}"), game.PlayTutorial("tutorial-arena"));
        Assert.IsType<RenamePlayerState>(game.Window);
    }
}
