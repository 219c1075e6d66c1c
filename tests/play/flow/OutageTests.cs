using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Promocode;
using Brassfold.Cinderlot.View;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

/// <summary>The line or the host fails while the player is in town.</summary>
public sealed class OutageTests : IDisposable
{
    private readonly Playthrough game = Playthrough.Resume(GameFiles.Quiet, seed => seed.Veteran());

    [Fact]
    public void A_cut_lays_the_overlay_over_town_settings_and_reward_and_each_comes_back_in_its_scene()
    {
        game.Reach<DowntownEntryState>();
        CutAndComeBack("town");

        game.OpenSettings();
        CutAndComeBack("settings");

        game.RedeemCode();
        CutAndComeBack("reward");
        game.Stage.Tap("general_take");
        Assert.IsType<PromocodeState>(game.Window);
    }

    [Fact]
    public void The_overlay_stays_for_the_twenty_seconds_that_the_host_is_away_and_then_play_goes_on()
    {
        game.Reach<DowntownEntryState>().Host.Stop();
        game.RunUntil(game.Shows<ConnectionPendingView>);

        int before = game.Clock.TimersSet;
        game.Pass(seconds: 20, eachFrame: () => Assert.True(game.Window is IConnectionPendingState && game.Shows<ConnectionPendingView>()));

        // An attempt sets a pause and a time limit, and the pauses grow from a third of a second to five.
        Assert.InRange((game.Clock.TimersSet - before) / 2, 5, 9);

        game.Host.Start();
        game.Reach<DowntownEntryState>();
        Assert.False(game.Shows<ConnectionPendingView>());
        Assert.Equal(["CommonScene", "MenuScene"], game.SceneLoads);
        game.OpenSettings();
        game.RedeemCode();
    }

    [Fact]
    public void An_account_that_was_removed_meanwhile_is_refused_once_and_the_player_may_begin_anew()
    {
        long player = game.Reach<DowntownEntryState>().PlayerId;
        game.Host.Stop();
        game.RunUntil<IConnectionPendingState>();
        using (TestHost office = game.Host.Rehearse()) game.Await(office.Backend.DeleteAccountAsync(player));
        int connections = game.Line.Connections;

        game.Host.Start();
        game.RunUntil<IConnectionLostState>();
        Assert.Equal(connections + 1, game.Line.Connections);

        // Every attempt begins with a pause, also one that needs no new connection.
        int pauses = game.Clock.TimersSet;
        game.Pass(seconds: 5, eachFrame: () => Assert.IsAssignableFrom<IConnectionLostState>(game.Place));
        Assert.Equal((connections + 1, pauses), (game.Line.Connections, game.Clock.TimersSet));
        game.Stage.Picture("flow-account-removed");
        Assert.True(game.Reads("login_failed_title"));

        game.Reconnect();
        game.RunUntil(game.Shows<LoginRegisterWindowView>);
    }

    public void Dispose() => game.Dispose();

    private void CutAndComeBack(string name)
    {
        game.Pass(seconds: 2);
        IReadOnlyState? window = game.Window;
        Scene[] scenes = [.. game.Stage.Scenes.Loaded];
        string[] texts = game.Stage.Texts();

        game.Line.Cut();
        game.Line.Answers.Hold();
        game.RunUntil(() => game.Line.Answers.IsHolding);
        game.Escape();
        game.Stage.Picture($"flow-cut-{name}");
        Assert.True(game.Shows<ConnectionPendingView>());

        game.Line.Answers.Release();
        game.RunUntil(() => game.Window is not IConnectionPendingState);
        game.Settle();
        game.Pass(seconds: 1);
        Assert.Same(window, game.Window);
        Assert.Equal(texts, game.Stage.Texts());
        Assert.Equal(scenes, game.Stage.Scenes.Loaded);
    }
}
