using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Common.Model.Loading;
using Brassfold.Common.View.Fsm;

namespace Cinderlot.Client.View.Tests.Messages;

public sealed class MessageWindowTests
{
    [Theory]
    [InlineData(1080, 1920, "English")]
    [InlineData(405, 720, "Russian")]
    [InlineData(1600, 900, "English")]
    public void A_question_is_answered_by_its_buttons_or_by_escape_in_any_window_and_language(int width, int height, string language)
    {
        using TestClient game = TestClient.Watch();
        Stage stage = game.Stage;
        stage.Display.Resize(width, height);

        Ask(game);
        game.Get<ISettingsModel>().SetLanguage(language);
        stage.Picture($"question-{width}");
        Assert.Contains(game.Get<ILocalization>().GetText("delete_account_confirm_message"), stage.Texts());

        stage.Tap("delete_account_confirm_button");
        Assert.IsType<DeleteConfirmationConfirmationState>(game.Window);
        Assert.Contains(game.Get<ILocalization>().GetText("delete_account_confirm_confirm_message"), stage.Texts());

        stage.Press(Key.Escape);
        stage.RunFor(0.2);
        Assert.IsType<SettingsState>(game.Window);
        Assert.DoesNotContain(stage.Views<DialogueView>(), dialogue => dialogue.IsShown());
    }

    [Fact]
    public void The_loading_screen_shows_the_real_progress_until_the_game_stands()
    {
        using var host = new TestHost { WithScreens = true };
        TestClient game = host.AddClient().LogIn();
        Assert.False(game.Stage.Views<LoadingView>().Single().IsShown());

        game.Line.Answers.Hold();
        game.Launch().RunUntil(() => game.Get<ILoadingProgressModel>().Status.Value.StartsWith("loading_connection"));
        game.Stage.Picture("loading");
        Assert.Contains($"{game.Get<ILoadingProgressModel>().Progress.Value:P0}", game.Stage.Texts());
    }

    [Fact]
    public void A_maintenance_names_its_end_in_local_time()
    {
        using var host = new TestHost { WithScreens = true };
        DateTimeOffset until = host.Clock.GetUtcNow().AddHours(1);
        TestClient game = host.AddClient().LogIn();
        game.Quit();
        host.Settings.MaintenanceUntil = until;
        game.AsksForEndpoints = true;

        game.Launch().RunUntil<IServerMaintenanceState>();
        game.Stage.Picture("maintenance");

        Assert.Contains(game.Stage.Texts(), text => text.Contains($"{until.ToLocalTime():t}"));
    }

    private static void Ask(TestClient game)
    {
        game.Get<INestedStateMachine>().Event(DowntownEntryState.OpenSettings);
        game.Get<ISettingsModel>().DeleteAccount();
    }
}
