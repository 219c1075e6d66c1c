using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Common.Model.Assets;
using Brassfold.Common.Model.Connection;
using Brassfold.Common.Model.Loading;
using Brassfold.Common.ViewModel.Fsm;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Tests that the player can continue after a failed load, and that the next load succeeds.</summary>
public sealed class LoadFailureTests
{
    [Fact]
    public void If_the_server_is_down_the_player_can_retry_and_the_failure_is_reported_once()
    {
        var step = new FailingStep();
        var analytics = new BrokenAnalytics();
        using TestClient game = TestClient.Play(
            installers: [step.Installer, Installer.Of(services => services.BindInstance<IOxmireAnalytics>(analytics))]);
        Assert.Contains("BehaviourLaunchSuccedUnknownPlayer", analytics.Events);
        analytics.Events.Clear();

        step.Failure = new ServerDownException(new Version(1, 0));
        var message = game.Launch().Get<IMessageViewModel>();
        game.RunUntil<ServerDownState>();
        Assert.Equal(
            ("serverdown_title", true, "connection_lost_reconnect"),
            (message.TitleKey.Value, message.CanAccept.Value, message.AcceptButtonText.Value));
        message.Accept();
        game.RunUntil<DowntownEntryState>();

        Assert.Equal(
            ["BehaviourLaunchFailed", "BehaviourLaunchFailedKnownPlayer"],
            analytics.Events.Where(name => name.StartsWith("BehaviourLaunch")).Order());
    }

    [Fact]
    public void Images_that_could_not_be_loaded_are_loaded_again_when_the_player_retries_but_not_at_a_reconnect()
    {
        var step = new FailingStep();
        using TestClient game = TestClient.Play(installers: step.Installer);
        game.Host.ExpectError("town/back");
        step.Runs = 0;
        step.Failure = new IOException("town/back");

        game.Launch().RunUntil<IConnectionLostState>();
        game.Get<IConnectionLostViewModel>().Reconnect();
        game.RunUntil<DowntownEntryState>();
        game.CutAndReconnect();

        Assert.Equal(2, step.Runs);
    }

    [Fact]
    public void A_reload_opens_a_new_connection_even_if_the_game_has_not_noticed_yet_that_the_old_one_is_lost()
    {
        using TestClient game = TestClient.Play(seed => seed.Veteran());
        IClient client = game.Get<IClient>();
        IMainStateMachine places = game.Get<IMainStateMachine>();
        var interrupt = new Common.ExecutionInterruptException(new IOException(), suppressed: true);

        // No frame runs here, so the game notices the closed connection only through two interrupted calls: one before the player
        // reconnects and one after.
        game.Connection.Cut();
        Assert.True(SpinWait.SpinUntil(() => !client.IsOpen, TimeSpan.FromMinutes(2)));
        game.Get<IConnectionExceptionHolder>().LoseConnection(interrupt, places);
        game.Get<IConnectionLostViewModel>().Reconnect();
        game.Get<IConnectionExceptionHolder>().LoseConnection(interrupt, places);

        game.RunUntil(() => game.Place is not IGameLoadState);
        Assert.IsType<DowntownState>(game.Place);
    }

    [Fact]
    public void The_Escape_key_does_nothing_in_the_login_window_or_between_two_scenes()
    {
        using var host = new TestHost();
        TestClient game = host.AddClient().Launch();
        void PressBack() => game.Get<INestedStateMachine>().Event(ClosableState.CloseButton, requireTransition: false);
        game.RunUntil<IPrivacyPolicyState>();
        game.Get<IPrivacyPolicyViewModel>().Accept();

        game.RunUntil<ISwitchAccountEntryState>();
        PressBack();
        Assert.IsType<SwitchAccountEntryState>(game.Window);

        game.Get<ILoginViewModel>().LoginGuest();
        game.RunUntil<DowntownEntryState>();
        game.Enter(DowntownState.OpenTest);
        PressBack();
        Assert.IsType<SceneLoadingEntryState>(game.Window);
    }

    /// <summary>Replaces the step that loads images. If a test sets an exception, the next load fails with it.</summary>
    private sealed class FailingStep : IAssetProviderLoader
    {
        public Exception? Failure { get; set; }

        public int Runs { get; set; }

        public Installer Installer => Installer.Of(services => services.BindInstance<IAssetProviderLoader>(this));

        public Task LoadAsync(IProgress<LoadingInfo>? progress)
        {
            Task outcome = Failure is null ? Task.CompletedTask : Task.FromException(Failure);
            Failure = null;
            Runs++;
            return outcome;
        }
    }
}
