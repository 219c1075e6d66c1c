/*
 * Checks questions, system notices, the loading screen and maintenance messages. Tests of whole
 * flows run a client from TestClient or TestHost and look at the state of its current window.
 * Tests of a single screen open it alone in a TestWindow, bind substitutes or small models to it,
 * and change their values to see how the screen reacts. Changes become visible as the stage runs,
 * so the frames and seconds between an action and its check are part of what is tested. Ask opens
 * the first question about deleting the account for the tests that need an open dialogue.
 */
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Promocode;
using Brassfold.Cinderlot.View.Promocode;
using Brassfold.Common.Model.Connection;
using Brassfold.Common.Model.Loading;
using Brassfold.Common.Model.Settings;
using Brassfold.Common.View.Fsm;
using NSubstitute;
using PlayerPrefsWrapper = Brassfold.Common.PlayerPrefsWrapper;

namespace Cinderlot.Client.View.Tests.Messages;

public sealed class MessageWindowTests
{
    /// <summary>
    /// The sizes cover a large and a small portrait window with the same proportions, 9 to 16, and
    /// a landscape window.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, "English")]
    [InlineData(405, 720, "Russian")]
    [InlineData(1600, 900, "English")]
    public void The_player_can_answer_a_question_with_its_buttons_or_with_Escape_in_any_window_size_and_language(
        int width, int height, string language)
    {
        using TestClient game = TestClient.Watch();
        Stage stage = game.Stage;
        stage.Display.Resize(width, height);

        Ask(game);
        // The language changes while the question is already open, so its text must be translated
        // again on the spot.
        game.Get<ISettingsModel>().SetLanguage(language);
        stage.Picture($"question-{width}");
        Assert.Contains(game.Get<ILocalization>().GetText("delete_account_confirm_message"), stage.Texts());

        // The second click is ignored, because the player cannot have read the new question yet.
        stage.RunFor(0.5);
        stage.Tap("delete_account_confirm_button");
        stage.Tap("delete_account_confirm_confirm_button");
        Assert.IsType<DeleteConfirmationConfirmationState>(game.Window);
        Assert.Contains(game.Get<ILocalization>().GetText("delete_account_confirm_confirm_message"), stage.Texts());

        // Escape counts as a refusal and leads back to the settings, not to the first question.
        stage.Press(Key.Escape);
        stage.RunFor(0.2);
        Assert.IsType<SettingsState>(game.Window);
        // Hidden dialogue views may still exist on the stage, so only visible ones are counted.
        Assert.DoesNotContain(stage.Views<DialogueView>(), dialogue => dialogue.IsShown());
    }

    [Fact]
    public void A_system_notice_such_as_a_failed_save_covers_open_windows_until_it_is_closed()
    {
        using TestClient game = TestClient.Watch();
        game.Get<ISettingsModel>().SetLanguage("Russian");
        Ask(game);

        NoticeView.Show(game.Stage, "save_failed_title", "save_failed_message");
        game.Stage.RunFor(0.2);
        game.Stage.Picture("notice");
        game.Stage.Tap("ok");

        Assert.Empty(game.Stage.Views<NoticeView>());
        // The notice is not part of the window states: closing it removes its view and leaves the
        // question behind it open.
        Assert.IsType<DeleteConfirmationState>(game.Window);
    }

    [Fact]
    public void A_system_notice_is_visible_above_the_message_about_a_failed_login()
    {
        using TestClient game = TestClient.Watch();
        game.Host.ExpectError("");
        // Only the token is replaced, so the client still names the same player but cannot log in.
        // The credentials must be changed before the launch that reads them.
        PlayerPrefsWrapper.Credentials = PlayerPrefsWrapper.Credentials with { Token = "lost" };
        game.Launch().RunUntil<IConnectionLostState>();

        NoticeView.Show(game.Stage, "records_damaged_title", "records_damaged_lost");
        game.Stage.RunFor(0.2);
        // The tap has to reach the button of the notice although the message about the failed
        // login is open as well.
        game.Stage.Tap("ok");

        Assert.Empty(game.Stage.Views<NoticeView>());
    }

    [Fact]
    public void Escape_closes_system_notices_before_the_window_behind_them()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran());
        Stage stage = game.Stage;
        // The notices need a window with a text field behind them, so the test goes through the
        // settings to the promo code.
        game.Get<INestedStateMachine>().Event(DowntownEntryState.OpenSettings);
        stage.RunFor(0.2);
        stage.Tap("settings_promo_button");
        stage.RunFor(0.5);
        InputField field = stage.Views<PromocodeView>().Single().GetInChildren<InputField>()!;
        stage.Type("A");

        NoticeView.Show(stage, "save_failed_title", "save_failed_message");
        NoticeView.Show(stage, "page_refused_title", "page_refused_message", "example.org");
        stage.RunFor(0.2);
        // This letter is typed while the notices cover the field and must not arrive there. The
        // final text AC proves it.
        stage.Type("B");
        // Two notices are open. Each Escape may remove one of them, leaving 1 and then 0, and must
        // not reach the promo code window.
        foreach (int left in (int[])[1, 0])
        {
            stage.Press(Key.Escape);
            stage.RunFrames(2);
            Assert.Equal(left, stage.Views<NoticeView>().Count());
            Assert.IsType<PromocodeState>(game.Window);
        }

        // The field is not clicked again, so it must have kept or regained the focus once the last
        // notice was closed.
        stage.Type("C");
        Assert.Equal("AC", field.Text);
        // With no notice left, the same key now closes the window itself.
        stage.Press(Key.Escape);
        Assert.IsType<SettingsState>(game.Window);
    }

    [Fact]
    public void The_loading_screen_shows_the_current_progress_in_percent()
    {
        using var host = new TestHost { WithScreens = true };
        TestClient game = host.AddClient().LogIn();
        game.Stage.RunFor(0.3);
        Assert.False(game.Stage.Views<LoadingView>().Single().IsShown());

        // Holding back the responses stops the launch at the connection step, so the progress
        // cannot move on between reading the model and reading the screen.
        game.Connection.Responses.Hold();
        game.Launch().RunUntil(() => game.Get<ILoadingProgressModel>().Status.Value.StartsWith("loading_connection"));
        game.Stage.Picture("loading");
        // The format P0 multiplies by 100 and rounds to whole percent, so a progress of 0.35
        // appears as 35 percent.
        Assert.Contains($"{game.Get<ILoadingProgressModel>().Progress.Value:P0}", game.Stage.Texts());
        Assert.Contains(game.Stage.Texts(), text => text.EndsWith($"UID:{Brassfold.Common.PlayerPrefsWrapper.Credentials.Id}"));
    }

    [Fact]
    public void Two_consecutive_starts_of_the_game_show_different_tips()
    {
        using var host = new TestHost { WithScreens = true };
        TestClient game = host.AddClient().LogIn();
        string[] tips = [.. Enumerable.Range(0, 6).Select(_ => NextTip())];

        // Pairs each tip with its successor, which gives five pairs for six starts. Only
        // neighbours have to differ, so a tip may come back later.
        Assert.DoesNotContain(tips.Zip(tips.Skip(1)), pair => pair.First == pair.Second);

        // Starts the game again and reads the tip, which is the last text of the loading screen,
        // shortly after the launch.
        string NextTip()
        {
            game.Launch();
            game.Stage.RunFor(0.1);
            return game.Stage.Views<LoadingView>().Single().Words()[^1];
        }
    }

    [Fact]
    public void The_loading_screen_remains_until_the_frame_rate_of_the_new_scene_is_stable()
    {
        var viewModel = Substitute.For<ILoadingViewModel>();
        // The test keeps these two items, so that setting them later drives the screen without a
        // real loading process.
        ModelItem<bool> isActive = new(true), isEmpty = new(false);
        viewModel.IsActive.Returns(isActive);
        viewModel.Empty.Returns(isEmpty);
        using var test = new TestWindow("LoadingScreen", bind =>
        {
            bind.BindInstance(viewModel);
            bind.BindInstance(new ClientSettings());
            bind.BindInstance(Substitute.For<IConnectionManager>());
            bind.BindInstance(Substitute.For<ICountryDefinitionModel>());
        });
        LoadingView screen = test.Stage.Views<LoadingView>().Single();

        isActive.Set(false);
        // Four slow frames add up to 0.8 seconds, yet the screen must stay opaque. Passing time
        // alone is not enough to hide it.
        for (int frame = 0; frame < 4; frame++) test.Stage.Step(0.2);
        Assert.True(screen.Get<CanvasGroup>() is { Alpha: > 0.99f });

        // Half of that time is enough once the frames come at the normal pace of the stage.
        test.Stage.RunFor(0.4);
        Assert.False(screen.IsShown());
        // Counts the images without the dark layer, as a baseline for the two comparisons below.
        int brightParts = screen.GetAllInChildren<Image>().Count();

        // The first frame must already show the complete loading screen, because it remains visible for a while if the next scene loads
        // slowly.
        isActive.Set(true);
        test.Stage.RunFrames();
        Assert.Equal(1, screen.Get<CanvasGroup>()!.Alpha);
        // The one additional image is the dark layer.
        Assert.Equal(brightParts + 1, screen.GetAllInChildren<Image>().Count());

        // The dark layer of the loading screen must disappear even if the next scene is already loaded.
        isActive.Set(false);
        // The slow frames keep the screen itself visible, so the check can tell the removal of the
        // dark layer from the removal of the whole screen.
        for (int frame = 0; frame < 4; frame++) test.Stage.Step(0.2);
        Assert.True(screen.IsShown());
        Assert.Equal(brightParts, screen.GetAllInChildren<Image>().Count());
    }

    [Fact]
    public void The_texts_beside_the_progress_bar_of_the_loading_screen_are_visible_from_its_first_frame()
    {
        var progress = new LoadingProgressModel();
        var machine = Substitute.For<IReadOnlyMainStateMachine>();
        // The real view model is used here, and the current state must be a loading state for it
        // to treat the game as loading.
        machine.CurrentState.Returns(Substitute.For<ILoadingState>());
        using var test = new TestWindow("LoadingScreen", bind =>
        {
            bind.BindInstance<ILoadingViewModel>(new LoadingViewModel(machine, progress));
            bind.BindInstance(new ClientSettings());
            bind.BindInstance(Substitute.For<IConnectionManager>());
            bind.BindInstance(Substitute.For<ICountryDefinitionModel>());
            bind.BindInstance(new ClientSettings());
        });
        string headline = test.Get<ILocalization>().GetText("loading_message");
        // Without any progress entry there is no headline, so its later appearance must come from
        // the entry added next.
        Assert.DoesNotContain(headline, test.Stage.Texts());

        progress.Add(new LoadingProgress("loading_storage", priority: 1, weight: 1));
        test.Stage.RunFrames();

        Assert.Contains(headline, test.Stage.Texts());
    }

    [Fact]
    public void The_text_of_a_message_contains_translated_arguments()
    {
        var viewModel = Substitute.For<IMessageViewModel>();
        // The item open serves as both active and interactive, so closing the window switches both
        // off together. The item canAccept starts as false to test the refused tap first.
        ModelItem<bool> open = new(true), canAccept = new(false);
        viewModel.IsActive.Returns(open);
        viewModel.IsInteractive.Returns(open);
        viewModel.CanAccept.Returns(canAccept);
        viewModel.TitleKey.Returns(new ModelItem<string>("servermaintenance_title"));
        viewModel.MessageKey.Returns(new ModelItem<string>("servermaintenance_message"));
        viewModel.AcceptButtonText.Returns(new ModelItem<string>("ok"));
        // The cast gives the null a type, because a bare null would fit more than one overload of
        // Returns.
        viewModel.ArgsForText.Returns((object[]?)null);
        // This argument is a text key and not a finished text, so the Russian message must contain
        // its translation.
        viewModel.LocaleArgsForText.Returns(["close"]);
        viewModel.ButtonSounds.Returns(new ButtonStateSounds("yes", "no"));
        using var test = new TestWindow("MessageWindow", bind => bind.BindInstance(viewModel));

        test.SetLanguage("Russian");
        test.Stage.Picture("message");
        Assert.Contains(test.Stage.Texts(), text => text.Contains("Закрыть"));

        // The first tap comes while accepting is not allowed and only plays the sound "no". The
        // second one plays "yes" and is the single call of Accept.
        test.Stage.Tap("ok");
        canAccept.Set(true);
        test.Stage.RunFrames(2);
        test.Stage.Tap("ok");
        viewModel.Received(1).Accept();
        // The second argument of each sound call is the name of the sound.
        Assert.Equal(["no", "yes"], test.Sounds.ReceivedCalls().Select(call => call.GetArguments()[1]));

        // The window fades out before it disappears.
        open.Set(false);
        test.Stage.RunFrames(2);
        // After two frames the window must be partly transparent: neither untouched nor already
        // gone.
        Assert.InRange(test.Stage.Views<MessageView>().Single().Get<CanvasGroup>()!.Alpha, 0.1f, 0.9f);
        test.Stage.RunFor(0.2);
        Assert.Empty(test.Stage.Texts());
    }

    [Fact]
    public void An_upcoming_maintenance_is_announced_only_after_its_start_and_its_end_are_known()
    {
        var viewModel = Substitute.For<IMaintenanceUpcomingMessageViewModel>();
        ModelItem<bool> yes = new(true);
        ModelItem<DateTime> since = new(new DateTime(2030, 1, 1, 9, 30, 0, DateTimeKind.Utc));
        // The default value, the first moment of the year 1, means that the end is not known yet.
        ModelItem<DateTime> until = new(default);
        viewModel.IsActive.Returns(yes);
        viewModel.IsInteractive.Returns(yes);
        viewModel.AcceptInteractable.Returns(yes);
        viewModel.MaintenanceSince.Returns(since);
        viewModel.MaintenanceUntil.Returns(until);
        using var test = new TestWindow("MaintenanceUpcomingWindow", bind => bind.BindInstance(viewModel));
        // Formats the time as the window should show it, as a short time in the time zone of the
        // stage, and searches all visible texts for it.
        bool ShowsTime(DateTime time) => test.Stage.Texts()
            .Any(text => text.Contains($"{TimeZoneInfo.ConvertTimeFromUtc(time, test.Stage.TimeProvider.LocalTimeZone):t}"));
        // The start alone is known here and must not be announced.
        Assert.False(ShowsTime(since));

        // The end becomes 11:30 UTC. Both times must now appear, although the window was already
        // open.
        until.Set(since.Value.AddHours(2));
        test.Stage.Picture("maintenance-upcoming");
        test.Stage.Tap("ok");

        Assert.True(ShowsTime(since) && ShowsTime(until));
        viewModel.Received(1).Accept();
    }

    [Fact]
    public void The_maintenance_message_shows_the_end_in_local_time()
    {
        using var host = new TestHost { WithScreens = true };
        // The end is taken from the clock of the host, so it lies one hour ahead in the game's own
        // time.
        DateTimeOffset until = host.Clock.GetUtcNow().AddHours(1);
        TestClient game = host.AddClient().LogIn();
        // The client quits before the maintenance is set, so it meets the maintenance on its next
        // launch and not in a running session.
        game.Quit();
        host.Settings.MaintenanceUntil = until;
        game.RequestsEndpoints = true;

        game.Launch().RunUntil<IServerMaintenanceState>();
        game.Stage.Picture("maintenance");

        // The end is kept in UTC and converted for the comparison. Two hours east of UTC, an end
        // at 11:00 is expected as 13:00.
        Assert.Contains(game.Stage.Texts(), text => text.Contains($"{until.ToLocalTime():t}"));
    }

    /// <summary>
    /// Opens the settings and asks to delete the account. This only leads to the first of two
    /// questions; nothing is deleted until both are confirmed.
    /// </summary>
    private static void Ask(TestClient game)
    {
        game.Get<INestedStateMachine>().Event(DowntownEntryState.OpenSettings);
        game.Get<ISettingsModel>().DeleteAccount();
    }
}
