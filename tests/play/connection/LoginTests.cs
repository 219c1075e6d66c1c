/*
 * Drives clients through the states of a start: privacy policy, choice of account, downtown, lost
 * connection and required update. Launch begins a start, RunUntil advances it to the expected
 * state, and the test acts for the player through the models in between. Failures come from
 * outside the client: a proxy that refuses or cuts connections, a stopped backend, changed request
 * bytes or saved data with newer versions. Each test creates its own host, directly or through
 * TestClient.Play.
 */
using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Common.Model.Account;
using Cinderlot.Engine.Platform;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class LoginTests
{
    [Fact]
    public void Only_the_first_start_on_a_device_asks_for_the_privacy_policy_and_the_account()
    {
        using var host = new TestHost();
        TestClient game = host.AddClient().Launch();
        game.RunUntil(() => game.Get<IPrivacyPolicyViewModel>().IsActive.Value);
        // The client must not contact the server before the player has answered the policy.
        Assert.Equal(0, game.Connection.ConnectionAttempts);

        // Declining leads to the choice of account, just as accepting does in the tests below.
        game.Get<IPrivacyPolicyViewModel>().Decline();
        game.RunUntil<ISwitchAccountEntryState>();
        Assert.True(game.Get<ISceneManager>().CommonLoaded());
        Assert.False(game.Get<IAccountManager>().Account.Exist);

        game.Get<ILoginModel>().LoginGuest();
        game.RunUntil<DowntownEntryState>();
        Assert.True(game.Session is { NewPlayer: true, IsPlayerLoaded: true });
        Assert.Equal(500, game.Get<IPlayerCurrenciesModel>().Currencies[CurrencyEnum.Soft].Value);
        Assert.Equal(["CommonScene", "MenuScene"], game.Stage.Scenes.Loaded.Select(scene => scene.Name));
        game.Settle();
        long id = game.PlayerId;
        ModelSnapshot snapshot = new ModelSnapshot(game);

        // Nothing answers a question during this start, so a client that asked for the policy or
        // the account again would not reach downtown. Both snapshots are taken after Settle, so
        // they compare the same stage of a start.
        game.Launch().RunUntil<DowntownEntryState>();
        game.Settle();
        Assert.False(game.Session.NewPlayer);
        Assert.Equal(id, game.PlayerId);
        Assert.Empty(snapshot.FindDifferences(new ModelSnapshot(game)));
    }

    [Fact]
    public void Client_and_server_have_the_same_data_after_a_reconnect()
    {
        using var game = TestClient.Play(seed => seed.Veteran());
        // Shows that the seeded player has arrived, so the comparison after the reconnect covers
        // more than the data of a new player.
        Assert.Equal(1_000_000, game.Get<IPlayerCurrenciesModel>().Currencies[CurrencyEnum.Hard].Value);

        game.CutAndReconnect();

        Assert.IsType<DowntownEntryState>(game.Window);
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Without_a_server_the_player_sees_the_reason_and_can_retry(bool isWebApiDown)
    {
        using var game = TestClient.Play();
        StreamProxy proxy = isWebApiDown ? game.Host.Web : game.Connection;
        // Refusal comes before the cut, because otherwise the client could connect again between
        // the two steps.
        proxy.RefusesConnections = true;
        proxy.Cut();

        game.Launch().RunUntil<IConnectionLostState>();
        game.RunFrames(5);
        var window = game.Get<IConnectionLostViewModel>();
        // Accepts 11 to 201 characters without "#", so an empty message fails. MessageText holds
        // the text itself, whereas TitleText holds a key that GetText must look up first.
        Assert.Matches(@"^\w[^#]{10,200}$", window.MessageText.Value);
        Assert.DoesNotContain("#", game.Get<ILocalization>().GetText(window.TitleText.Value));

        // Must precede Reconnect, or the new attempt would be refused as well.
        proxy.RefusesConnections = false;
        window.Reconnect();
        game.RunUntil<DowntownEntryState>();
    }

    [Fact]
    public void If_the_host_stops_during_the_sign_in_the_player_sees_a_message()
    {
        using var host = new TestHost();
        TestClient game = host.AddClient().Launch();
        game.RunUntil(() => game.Get<IPrivacyPolicyViewModel>().IsActive.Value);
        game.Get<IPrivacyPolicyViewModel>().Accept();
        game.RunUntil<ISwitchAccountEntryState>();

        // The client is waiting for the choice of account here. It must notice the stop by itself,
        // since the test takes no further action before the message.
        game.Await(host.Backend.StopAsync());

        game.RunUntil<IConnectionLostState>();
        Assert.Equal("connection_lost_title", game.Get<IConnectionLostViewModel>().TitleText.Value);
    }

    [Fact]
    public void If_the_server_closes_the_first_connection_a_new_player_sees_a_message_and_can_retry()
    {
        using var host = new TestHost();
        TestClient game = host.AddClient().Launch();
        game.RunUntil(() => game.Get<IPrivacyPolicyViewModel>().IsActive.Value);
        // Set before the policy is accepted, while the client has made no connection yet, so that
        // its very first attempt is refused.
        game.Connection.RefusesConnections = true;
        game.Get<IPrivacyPolicyViewModel>().Accept();

        game.RunUntil<IConnectionLostState>();
        // The extra second gives an automatic retry time to show up. A count that is still 1
        // proves that the client waits for the player.
        game.RunFor(TimeSpan.FromSeconds(1));
        Assert.IsType<ConnectionLostState>(game.Place);
        Assert.Equal(1, game.Connection.ConnectionAttempts);

        game.Connection.RefusesConnections = false;
        game.Get<IConnectionLostViewModel>().Reconnect();
        game.RunUntil<ISwitchAccountEntryState>();
    }

    /// <summary>
    /// Each case makes one of the two versions too new. If the newest version were 2.7, the first
    /// case would save 2.7 with library version 99.0, and the second would save 2.8.
    /// </summary>
    [Theory]
    [InlineData(0, "99.0")]
    [InlineData(1, "")]
    public void If_the_saved_player_data_is_newer_than_the_game_rules_the_message_asks_for_a_newer_version(
        int newerSchema, string libVersion)
    {
        using var game = TestClient.Play();
        game.Host.ExpectError("mismatch");
        Version newest = VersionProvider.Newest;

        game.Launch(new SavedPlayer { LibVersion = libVersion }, new Version(newest.Major, newest.Minor + newerSchema));
        string message = game.Get<ILocalization>().GetText("libversion_exception_message");
        // Waits for the state and the text together, as the text may follow the state. The view
        // model is read only once the state is right, and a wrong message keeps the condition from
        // being met.
        game.RunUntil(() => game.Place is IConnectionLostState && game.Get<IConnectionLostViewModel>().MessageText.Value == message);
    }

    /// <summary>
    /// Android opens the store address without a configured page, and desktop opens the configured
    /// page. Desktop without a page has nothing to open, so the message cannot be accepted.
    /// </summary>
    [Theory]
    [InlineData(PlatformKind.Android, null, "market://details?id=cinderlot")]
    [InlineData(PlatformKind.Desktop, "https://example.com/game", "https://example.com/game")]
    [InlineData(PlatformKind.Desktop, null, null)]
    public void If_the_version_of_the_game_is_no_longer_supported_the_player_can_open_the_page_of_the_new_one(
        PlatformKind platform, string? page, string? opened)
    {
        using var host = new TestHost();
        TestClient game = host.AddClient().LogIn();
        // These settings follow a complete login, so they affect only the launch below.
        game.RequestsEndpoints = true;
        game.Device.Platform = platform;
        game.GamePage = page is null ? null : new Uri(page);

        // Changes the path of the request for the endpoints, so that the host does not recognise it. Other requests, such as the one for
        // the file list, stay unchanged.
        host.Web.Requests.Tap = piece =>
        {
            // Turns "/endpoints" into "/xndpoints". Overwriting a single byte keeps the length of
            // the request, and a piece without the path gives -1 and passes unchanged.
            if (piece.Span.IndexOf("/endpoints"u8) is >= 0 and var path) piece.Span[path + 1] = (byte)'x';
            return piece;
        };
        game.Launch().RunUntil<UpdateRequiredState>();
        Assert.Equal(opened is not null, game.Get<IMessageInfo>().CanAccept.Value);
        if (opened is not null) game.Get<IMessage>().Accept();

        Assert.Equal(opened is null ? [] : [opened], game.Device.OpenedUrls);
        // Opening the page does not close the message, so the player cannot go on with the old
        // version.
        Assert.IsType<UpdateRequiredState>(game.Window);
    }
}
