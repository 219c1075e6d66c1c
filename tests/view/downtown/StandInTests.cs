using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Map;

namespace Cinderlot.Client.View.Tests.Downtown;

public sealed class StandInTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_player_who_was_saved_on_the_map_is_told_so_and_gets_home(bool standsOnTheExit)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Squad(10));
        new Battlefield(game).Depart();
        game.LogIn(seed =>
        {
            if (standsOnTheExit) seed.Player.Map.MapInfo!.PlayerPosition = seed.Player.Map.MapInfo.RecallPosition;
        });

        HeadHome(game);
    }

    [Fact]
    public void A_player_who_began_on_the_map_gets_home_too()
    {
        using TestClient game = TestClient.Watch(world: TestWorld.QuietOnMap);

        HeadHome(game);
    }

    [Fact]
    public void No_window_that_the_town_can_open_leaves_the_screen_without_one()
    {
        using TestClient game = Town.Visit();
        EventArgs[] ways =
        [
            DowntownEntryState.OpenSettings, DowntownEntryState.OpenQuestLog, DowntownEntryState.OpenLeaderboard,
            DowntownEntryState.OpenAvanpost, DowntownEntryState.OpenSpecialOfferPopup, DowntownEntryState.CurrencyAdConfirmation,
            DowntownEntryState.ServiceConnectOfferFacebook, DowntownEntryState.ExpeditionReturn,
            Brassfold.Cinderlot.Model.Fsm.NestedState.ToRateUs, Brassfold.Cinderlot.Model.Fsm.NestedState.ToPromocode,
        ];

        foreach (EventArgs way in ways)
        {
            game.Get<INestedStateMachine>().Event(way);
            game.Stage.Picture($"window-{way.Id}");
            Assert.Single(game.ShownWindows());

            game.Stage.Press(Key.Escape);
            game.Stage.RunFor(0.2);
            Assert.IsType<DowntownEntryState>(game.Window);
        }
    }

    private static void HeadHome(TestClient game)
    {
        game.Stage.Picture("stand-in-map");
        Assert.IsType<MapState>(game.Place);

        game.Stage.Tap("standin_map_home");
        game.RunUntil<DowntownState>();
        game.Settle();

        Assert.IsType<DowntownState>(game.LogIn().Place);
    }
}
