using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Common.Model.Account;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class ReconnectTests : IDisposable
{
    // A test runs for this time to show that the game does not reconnect. It is many times longer than the pause before the first attempt.
    private static readonly TimeSpan LongEnoughToRetry = TimeSpan.FromSeconds(5);

    private readonly TestClient game = TestClient.Play(seed => seed.Veteran());

    public void Dispose() => game.Dispose();

    [Fact]
    public void If_the_connection_is_lost_at_any_point_of_the_login_the_game_retries()
    {
        for (int answers = 0; answers < 7; answers++)
        {
            int left = answers;
            IClientSession before = game.Session;
            game.Connection.Cut();
            game.Connection.Responses.Tap = piece => left-- == 0 ? piece[..0] : piece;

            game.RunUntil(() => game.Place is IConnectionLostState
                || (left < 0 && game.Session != before && game.Session.IsPlayerLoaded && game.Window is DowntownEntryState));
            Assert.IsType<DowntownState>(game.Place);
        }
    }

    [Fact]
    public void Timers_that_expire_while_the_connection_is_lost_do_not_cause_a_second_reconnect()
    {
        int logins = game.Host.Logins;
        game.Connection.Cut();
        game.RunUntil<IConnectionPendingState>();
        game.Host.Clock.Advance(TimeSpan.FromDays(2));

        // Sends a call at the critical moment: the player is logged in, but the client has not requested the snapshot yet.
        game.Get<IAccountManager>().OnLogin += _ => game.Session.ManorTimerTick();
        game.RunUntil(() => game.Window is not IConnectionPendingState);
        game.Settle();

        Assert.Equal(logins + 1, game.Host.Logins);
    }

    [Fact]
    public void If_two_devices_use_the_same_account_the_first_one_is_disconnected_and_does_not_reconnect_automatically()
    {
        TestClient second = game.SecondDevice().LogIn();
        AssertSentAway(game);

        game.Get<IConnectionLostViewModel>().Reconnect();
        game.RunUntil<DowntownEntryState>();
        AssertSentAway(second);
        Assert.IsType<DowntownEntryState>(game.Window);

        static void AssertSentAway(TestClient device)
        {
            device.RunUntil<IConnectionLostState>();
            int connections = device.Connection.ConnectionAttempts;
            device.RunFor(LongEnoughToRetry);

            Assert.Equal(connections, device.Connection.ConnectionAttempts);
            Assert.Equal("account_in_use_title", device.Get<IConnectionLostViewModel>().TitleText.Value);
        }
    }

    [Fact]
    public void After_a_deleted_account_was_rejected_the_player_can_log_in_with_another_one()
    {
        game.Await(game.Host.Backend.DeleteAccountAsync(game.PlayerId));
        game.RunUntil<IConnectionLostState>();
        game.RunFor(LongEnoughToRetry);

        Assert.Equal(2, game.Connection.ConnectionAttempts);
        Assert.Equal("login_failed_title", game.Get<IConnectionLostViewModel>().TitleText.Value);

        game.Get<IConnectionLostViewModel>().Reconnect();
        game.RunUntil<ISwitchAccountEntryState>();
    }

    [Fact]
    public void If_the_host_sends_no_game_server_address_the_client_uses_the_address_of_the_web_API()
    {
        game.Host.Settings.RpcAddress = "0.0.0.0:0"; // the host serves other computers and has no public IP address
        game.RequestsEndpoints = true;
        game.Launch().RunUntil<DowntownEntryState>();
    }

    [Fact]
    public void A_player_who_is_disconnected_by_a_maintenance_sees_when_it_ends()
    {
        game.RequestsEndpoints = true;
        game.Launch().RunUntil<DowntownEntryState>();
        DateTimeOffset until = game.Host.Clock.GetUtcNow().AddHours(1);
        game.Host.Settings.MaintenanceUntil = until;

        game.Connection.Cut();
        game.RunUntil<IConnectionLostState>();
        game.RunFrames(2);

        var window = game.Get<IConnectionLostViewModel>();
        string message = game.Get<ILocalization>().GetText("servermaintenance_message", $"{until.ToLocalTime():t}");
        Assert.Equal(("servermaintenance_title", message), (window.TitleText.Value, window.MessageText.Value));
    }

    [Fact]
    public void The_game_stops_reconnecting_when_a_request_is_rejected_for_the_third_time()
    {
        game.Host.ExpectError("NoSuchMethod");
        game.Host.Clock.Stop(); // the game counts only the rejections of the last minute
        game.Get<INestedStateMachine>().OnStateChanged += (_, to, _) =>
        {
            if (to == typeof(DowntownEntryState)) SendNonsense();
        };

        SendNonsense();
        game.RunUntil<IConnectionLostState>();

        Assert.Equal(3, game.Connection.ConnectionAttempts);

        void SendNonsense() => ((ClientSession)game.Session).Send("NoSuchMethod");
    }
}
