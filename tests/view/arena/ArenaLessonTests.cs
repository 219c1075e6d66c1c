using Brassfold.Cinderlot.Model.Fsm.Arena;
using Cinderlot.Client.View.Tests.Tutorial;

namespace Cinderlot.Client.View.Tests.Arena;

public sealed class ArenaLessonTests
{
    [Fact]
    public void A_newcomer_is_shown_round_and_then_asked_for_his_name()
    {
        using TestClient game = ArenaVisit.Enter(elo: 1512, more: seed =>
        {
            seed.Unlearn(TutorialEnum.tutorial_arena);
            seed.Player.PlayerInfo.IsNameSelected = false;
        });

        Assert.Equal(Enumerable.Range(1, 5).Select(number => $"tutorial_arena_s{number}"), game.Learn("lesson-arena"));
        Assert.IsType<RenamePlayerState>(game.Window);
    }
}
