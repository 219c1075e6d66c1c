using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Cinderlot.Client.View.Tests.Town;

namespace Cinderlot.Client.View.Tests.Arena;

public sealed class ArenaScreenTests
{
    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void The_player_selects_four_heroes_and_the_server_finds_an_opponent(string language)
    {
        using TestClient game = ArenaVisit.Enter(language, elo: 1512);
        game.Stage.Tap("arena_fight_button_label");
        Assert.IsType<ArenaEntryState>(game.Window);

        game.ChooseSquad();
        game.Stage.Picture($"arena-{language}");
        game.Host.Clock.Stop(); // otherwise the search could end before the test sees its window
        game.Stage.Tap("arena_fight_button_label");
        Assert.IsType<BattleQueueState>(game.Window);
        game.Stage.Picture($"arena-search-{language}");
        game.Host.Clock.Advance(TimeSpan.FromMinutes(1));
        game.RunUntil<UpdateQueueViewState>();
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void A_player_without_arena_energy_can_get_more_for_a_video_or_gems(string language)
    {
        foreach (string button in (string[])["arena_get_tokens", "arena_buy_tokens"])
        {
            using TestClient game = ArenaVisit.Enter(
                language, elo: 1512, seed => seed.Set(ResourceEnum.ArenaInterst, 0), new WatchedAds().Installer);
            game.ChooseSquad();
            game.Stage.Tap("arena_fight_button_label");
            Assert.IsType<ArenaConfirmationAdsState>(game.Window);
            game.Stage.Picture($"arena-energy-{language}");

            game.Stage.Tap(button);
            game.Settle();
            game.Host.Clock.Stop(); // otherwise the search could end before the test sees its window
            game.Stage.Tap("arena_fight_button_label");
            Assert.IsType<BattleQueueState>(game.Window);
        }
    }

    [Fact]
    public void A_player_name_that_is_too_long_is_rejected()
    {
        using TestClient game = ArenaVisit.Enter(more: seed => seed.Player.PlayerInfo.IsNameSelected = false);
        Assert.IsType<RenamePlayerState>(game.Window);
        game.Stage.Picture("arena-name");

        InputField field = game.Stage.Views<InputField>().Single(each => each.IsShown());
        field.Text = "LotThirtyThree";
        game.Stage.Tap("arena_select_name_apply");
        Assert.Contains(game.Get<ILocalization>().GetText("arena_select_name_error_length"), game.Stage.Texts());

        field.Text = "LotThirty";
        game.Stage.Tap("arena_select_name_apply");
        game.Settle();
        game.Stage.RunFor(0.3);
        Assert.IsType<ArenaEntryState>(game.Window);
        Assert.Contains(game.Stage.Texts(), text => text.StartsWith("LotThirty <") && text.EndsWith("#0001</size></color>"));
    }

    [Fact]
    public void The_player_can_change_his_name()
    {
        using TestClient game = ArenaVisit.Enter();
        game.TapImage("pencil");
        game.Stage.Views<InputField>().Single(each => each.IsShown()).Text = "Ragpicker";
        game.Stage.Tap("arena_select_name_apply");
        game.Settle();

        Assert.IsType<ArenaEntryState>(game.Window);
        Assert.Contains(game.Stage.Texts(), text => text.StartsWith("Ragpicker <"));
        game.AssertSameAfterLogin();
    }
}
