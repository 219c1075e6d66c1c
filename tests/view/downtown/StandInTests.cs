using Brassfold.Cinderlot.Model.Fsm.Downtown;

namespace Cinderlot.Client.View.Tests.Downtown;

public sealed class StandInTests
{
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
}
