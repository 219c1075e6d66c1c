using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Battle;

namespace Cinderlot.Client.View.Tests.Arena;

public sealed class ArenaScreenTests
{
    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void Four_heroes_are_chosen_and_meet_whoever_has_nothing_else_to_do(string language)
    {
        using TestClient game = ArenaVisit.Enter(language, elo: 1512);
        game.Stage.Tap("arena_fight_button_label");
        Assert.IsType<ArenaEntryState>(game.Window);

        game.ChooseSquad();
        game.Stage.Picture($"arena-{language}");
        game.Stage.Tap("arena_fight_button_label");
        Assert.IsType<BattleQueueState>(game.Window);
        game.Stage.Picture($"arena-search-{language}");
        game.RunUntil<UpdateQueueViewState>();
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void Without_popcorn_a_film_or_gems_bring_more(string language)
    {
        foreach (string way in (string[])["arena_get_tokens", "arena_buy_tokens"])
        {
            using TestClient game = ArenaVisit.Enter(
                language, elo: 1512, seed => seed.Set(ResourceEnum.ArenaInterst, 0), new WatchedAds().Installer);
            game.ChooseSquad();
            game.Stage.Tap("arena_fight_button_label");
            Assert.IsType<ArenaConfirmationAdsState>(game.Window);
            game.Stage.Picture($"arena-energy-{language}");

            game.Stage.Tap(way);
            game.Settle();
            game.Stage.Tap("arena_fight_button_label");
            Assert.IsType<BattleQueueState>(game.Window);
        }
    }

    [Fact]
    public void A_name_must_fit_onto_the_wall()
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
}
