/*
 * Interrupts the connection or stops the host while a resumed player is in town, and checks which
 * window, scenes and texts are there afterwards. xUnit creates a new instance of the class for
 * each test, so the field gives every test its own playthrough, and Dispose ends it.
 * CutAndReconnect compares the game before and after a short cut. The other tests stop the host
 * itself and read attempts to reconnect from the timers set on the game's clock.
 */
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Promocode;
using Brassfold.Cinderlot.View;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

/// <summary>Tests a lost connection or a stopped host while the player is in town.</summary>
public sealed class OutageTests : IDisposable
{
    private readonly Playthrough game = Playthrough.Resume(GameFiles.WithoutStory, seed => seed.Veteran());

    [Fact]
    public void After_a_reconnect_the_player_sees_the_same_window_as_before()
    {
        game.Reach<DowntownEntryState>();
        CutAndReconnect("town");

        game.OpenSettings();
        CutAndReconnect("settings");

        game.RedeemCode();
        CutAndReconnect("reward");
        game.Stage.Tap("general_take");
        Assert.IsType<PromocodeState>(game.Window);
    }

    [Fact]
    public void If_the_host_is_off_for_twenty_seconds_the_game_waits_and_then_continues()
    {
        game.Reach<DowntownEntryState>().Host.Stop();
        game.RunUntil(game.Shows<ConnectionPendingView>);

        int before = game.Clock.TimersSet;
        // The check runs on each frame, so a window that closes for only a moment between two
        // attempts also fails the test.
        game.Pass(seconds: 20, eachFrame: () => Assert.True(game.Window is IConnectionPendingState && game.Shows<ConnectionPendingView>()));

        // Each attempt sets two timers: a pause and a timeout. The pauses grow from 0.3 to 5 seconds.
        Assert.InRange((game.Clock.TimersSet - before) / 2, 5, 9);

        game.Host.Start();
        game.Reach<DowntownEntryState>();
        Assert.False(game.Shows<ConnectionPendingView>());
        // Exactly one load of each scene shows that the game resumed the town after the outage and
        // did not load it again.
        Assert.Equal(["CommonScene", "MenuScene"], game.SceneLoads);
        game.OpenSettings();
        game.RedeemCode();
    }

    [Fact]
    public void The_game_stops_reconnecting_if_the_account_was_deleted_during_an_outage()
    {
        long player = game.Reach<DowntownEntryState>().PlayerId;
        game.Host.Stop();
        game.RunUntil<IConnectionPendingState>();
        // Opens the stopped host's backend inside the test to delete the account. The using
        // statement closes it again before the host starts below.
        using (TestHost host = game.Host.OpenInProcess()) game.Await(host.Backend.DeleteAccountAsync(player));
        int connections = game.Connection.ConnectionAttempts;

        game.Host.Start();
        game.RunUntil<IConnectionLostState>();
        // One more attempt is allowed, because the game learns only from the running host that the
        // account is gone.
        Assert.Equal(connections + 1, game.Connection.ConnectionAttempts);

        // The number of timers shows whether the game tries to reconnect, because each attempt begins with a pause.
        int pauses = game.Clock.TimersSet;
        game.Pass(seconds: 5, eachFrame: () => Assert.IsAssignableFrom<IConnectionLostState>(game.Place));
        Assert.Equal((connections + 1, pauses), (game.Connection.ConnectionAttempts, game.Clock.TimersSet));
        game.Stage.Picture("flow-account-removed");
        Assert.True(game.ShowsText("login_failed_title"));

        game.Reconnect();
        game.RunUntil(game.Shows<LoginRegisterWindowView>);
    }

    public void Dispose() => game.Dispose();

    private void CutAndReconnect(string name)
    {
        game.Pass(seconds: 2);
        IReadOnlyState? window = game.Window;
        Scene[] scenes = [.. game.Stage.Scenes.Loaded];
        string[] texts = game.Stage.Texts();

        game.Connection.Cut();
        // Holding the responses keeps the reconnect unfinished, so the pending window stays open
        // for the Escape and the picture.
        game.Connection.Responses.Hold();
        game.RunUntil(() => game.Connection.Responses.IsHolding);
        // Escape must not reach the window underneath. If it closed that window, the comparison at
        // the end would fail.
        game.Escape();
        game.Stage.Picture($"flow-cut-{name}");
        Assert.True(game.Shows<ConnectionPendingView>());

        game.Connection.Responses.Release();
        game.RunUntil(() => game.Window is not IConnectionPendingState);
        game.Settle();
        game.Pass(seconds: 1);
        // Compares the object and not its type, so a window that was closed and opened again as a
        // new state fails.
        Assert.Same(window, game.Window);
        Assert.Equal(texts, game.Stage.Texts());
        Assert.Equal(scenes, game.Stage.Scenes.Loaded);
    }
}
