/*
 * Launches the game under different conditions and follows it until the player is in town: a first
 * start, a later start, an open privacy policy, a stopped host and announced maintenance. Each
 * test builds its own Playthrough, and calling Launch again on the same one stands for a restart
 * with the saved data. The host must be started explicitly, which lets a test choose what the game
 * finds at its start. WithPolicy prepares the game files with a given policy version.
 */
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.View;
using Brassfold.Cinderlot.View.Downtown;
using Brassfold.Common.View.Bindings;
using Brassfold.Common.View.Fsm;
using Brassfold.Common.ViewModel.Fsm;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

/// <summary>Tests the start of the game until the player is in town, also with interruptions such as maintenance.</summary>
public sealed class StartTests
{
    private static readonly GameFiles WithoutPolicy = WithPolicy(version: "");

    [Fact]
    public void The_first_start_shows_the_login_window_and_creates_each_scene_and_each_view_only_once()
    {
        using var game = new Playthrough(WithoutPolicy);
        game.Host.Start();

        game.Launch().RunUntil<ISwitchAccountEntryState>();
        game.Stage.Picture("flow-login");
        Assert.True(game.Shows<LoadingView>() && game.Shows<LoginRegisterWindowView>());

        game.LogInAsGuest();
        game.ReachTownWithoutWindows();
        game.Stage.Picture("flow-town");
        Assert.True(game.Shows<DowntownView>());
        Assert.False(game.Shows<LoadingView>() || game.Shows<LoginRegisterWindowView>());

        Assert.Equal(["CommonScene", "MenuScene"], game.SceneLoads);

        // All views that are not part of another view (screens, windows and the layers above them), and the buildings of the town.
        Type[] kinds =
        [
            .. from view in game.Stage.Views<BaseBindableBehaviour>()
               where view is BuildingView || view.Transform.Parent?.GetInParents<BaseBindableBehaviour>() is null
               select view.GetType(),
        ];
        // Distinct keeps the first of each type in the same order, so the lists are equal only if
        // no type occurs twice.
        Assert.Equal(kinds.Distinct(), kinds);
        // Buildings are part of another view, so the query includes them explicitly. Together with
        // the check above, this requires ten different types of building.
        Assert.Equal(10, kinds.Count(kind => kind.IsSubclassOf(typeof(BuildingView))));
    }

    [Fact]
    public void The_second_start_logs_in_the_same_player_automatically()
    {
        using var game = new Playthrough(WithoutPolicy);
        game.Host.Start();
        game.Launch().LogInAsGuest();
        long player = game.Reach<DowntownState>().PlayerId;

        IReadOnlyModelItem<float> bar = game.Launch().Get<ILoadingViewModel>().Progress;
        // Begins with the current value, and the binding adds the later ones, so the list covers
        // the progress from the launch to the town.
        List<float> progress = [bar.Value];
        bar.Bind(progress.Add);
        game.Reach<DowntownState>();

        Assert.False(game.HasVisited<ISwitchAccountState>());
        Assert.Equal(player, game.PlayerId);
        // The bar may stand still but must not go back: 0, 0.4, 0.4, 1 passes, while 0, 0.4, 0.3,
        // 1 fails.
        Assert.Equal(progress.Order(), progress);
        // Without a value in between, a bar that jumps from empty to full would pass the other
        // checks.
        Assert.Contains(progress, share => share is > 0 and < 1);
        Assert.Equal(1, progress[^1]);
    }

    [Fact]
    public void The_privacy_policy_is_shown_only_once_and_before_the_game_connects_to_the_game_server()
    {
        using var game = new Playthrough(WithPolicy(version: "7"));
        game.Host.Start();

        game.Launch().RunUntil<IPrivacyPolicyState>();
        game.Stage.Picture("flow-policy");
        game.Stage.Tap("privacy_policy_label_toslink");
        game.Pass(seconds: 2);
        Assert.Single(game.Device.OpenedUrls);
        // The policy is still open here, so any attempt counted by now would have come before the
        // player's answer.
        Assert.Equal(0, game.Connection.ConnectionAttempts);

        // Declining must not keep the player out. The login and the town follow as usual.
        game.Stage.Tap("privacy_policy_button_decline");
        game.LogInAsGuest();
        game.Reach<DowntownState>();
        Assert.Equal(["CommonScene", "MenuScene"], game.SceneLoads);

        game.Launch().Reach<DowntownState>();
        // The previous launch did show the policy, so this works because HasVisited covers only
        // the states since the latest launch.
        Assert.False(game.HasVisited<IPrivacyPolicyState>());
    }

    [Theory]
    [InlineData(false)] // the game has never downloaded its texts
    [InlineData(true)]
    public void If_the_host_is_off_the_player_sees_the_reason_and_can_log_in_once_it_is_running(bool hasPlayed)
    {
        using var game = new Playthrough(WithoutPolicy);
        // Plays once with a running host, so that the game has an account and texts from before
        // the outage.
        if (hasPlayed)
        {
            game.Host.Start();
            game.Launch().LogInAsGuest();
            game.Reach<DowntownState>().Quit();
            game.Host.Stop();
        }

        game.Launch().RunUntil<IConnectionLostState>();
        game.Stage.Picture($"flow-host-off-{(hasPlayed ? "later" : "first")}");
        string[] words = game.Stage.Views<ConnectionLostView>().Single().Words();
        Assert.Equal(3, words.Length);
        // Requires readable sentences. An untranslated key such as login_failed_title fails
        // because of its small first letter and its underscores.
        Assert.All(words, text => Assert.Matches(@"^\p{Lu}[\p{L} ,.']+$", text));

        game.Host.Start();
        game.Reconnect();
        // Only a new player has to log in. For the other one, the saved account must be enough.
        if (!hasPlayed) game.LogInAsGuest();
        game.Reach<DowntownState>();
        Assert.True(game.Shows<DowntownView>() && !game.Shows<ConnectionLostView>());
    }

    [Fact]
    public void The_maintenance_window_shows_the_end_in_local_time_and_then_closes()
    {
        using var game = new Playthrough(GameFiles.WithoutStory);
        game.SavePlayer(seed => seed.Veteran());
        DateTimeOffset end = game.Host.Now.AddMinutes(40);
        // Uses the zone of the game's clock and not that of the machine, so the expected time is
        // the same wherever the test runs.
        string localEnd = $"{end.ToOffset(SteppedClock.ZoneOffset):t}";
        game.Host.Start("--maintenance-until", $"{end:O}");
        game.RequestsEndpoints = true;

        game.Launch().RunUntil<IServerMaintenanceState>();
        game.Stage.Picture("flow-maintenance");
        // Moves to 35 of the 40 minutes, when the window must still be open. The five minutes
        // below then pass the end.
        game.Stage.Step(TimeSpan.FromMinutes(35).TotalSeconds);
        game.Pass(seconds: 1);
        Assert.Contains(game.Stage.Texts(), text => text.Contains(localEnd));

        game.Stage.Step(TimeSpan.FromMinutes(5).TotalSeconds);
        game.Reach<DowntownEntryState>();
        Assert.True(game.Shows<DowntownView>());
        // The time must be gone from the screen, which shows that the window has closed and is not
        // just covered by the town.
        Assert.DoesNotContain(game.Stage.Texts(), text => text.Contains(localEnd));
    }

    /// <summary>
    /// Replaces the version in the settings table. The pattern also matches an entry without a
    /// value, and version 7 gives the entry privacy_policy_version,7.
    /// </summary>
    private static GameFiles WithPolicy(string version) =>
        GameFiles.Town.With("ClientSettings.csv", @"privacy_policy_version,\w*", $"privacy_policy_version,{version}");
}
