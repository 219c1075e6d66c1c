using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.ViewModel.Settings;
using Cinderlot.Client.View.Tests.Town;
using PlayerPrefsWrapper = Brassfold.Common.PlayerPrefsWrapper;

namespace Cinderlot.Client.View.Tests.Settings;

/// <summary>Tests the windows for deleting an account, together with the real backend.</summary>
public sealed class DeletionTests : IDisposable
{
    private readonly TestClient game = TownVisit.Enter();

    public DeletionTests() => game.TapImage("cog");

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_player_can_delete_the_account_after_two_questions_and_start_again_as_a_new_guest()
    {
        long id = game.PlayerId;
        TestClient otherDevice = game.SecondDevice();

        Confirm();
        game.Stage.Tap("delete_account_confirm_confirm_button");
        game.RunUntil<DeleteCompletedState>();
        AssertShows("delete_account_completed_message");
        game.Stage.Tap("ok");
        game.RunUntil<ISwitchAccountEntryState>();
        game.Get<ILoginViewModel>().LoginGuest();
        game.RunUntil<DowntownEntryState>();
        Assert.NotEqual(id, game.PlayerId);

        otherDevice.Launch().RunUntil<IPrivacyPolicyState>();
        otherDevice.Get<IPrivacyPolicyViewModel>().Accept();
        otherDevice.RunUntil<IConnectionLostState>();
        Assert.Equal("login_failed_title", otherDevice.Get<IConnectionLostViewModel>().TitleText.Value);
    }

    [Fact]
    public void A_failed_deletion_shows_a_message_and_returns_to_the_settings()
    {
        long id = game.PlayerId;
        var credentials = PlayerPrefsWrapper.Credentials;
        Confirm();

        // The request to delete the account must fail, so it gets wrong credentials. The login after it needs the right ones.
        PlayerPrefsWrapper.Credentials = credentials with { Token = "wrong" };
        game.Get<Brassfold.Common.ViewModel.Fsm.IDialogueViewModel>().Accept();
        PlayerPrefsWrapper.Credentials = credentials;
        game.RunUntil(() => game.Host.Logins == 2 && game.Window is DeleteFailedState);
        AssertShows("delete_account_failed_message");
        game.Stage.Tap("ok");
        game.Stage.Tap("settings_promo_button");

        Assert.IsType<Brassfold.Cinderlot.Model.Fsm.Promocode.PromocodeState>(game.Window);
        Assert.Equal(id, game.PlayerId);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void Declining_the_second_question_before_the_deletion_of_an_account_returns_to_the_settings()
    {
        Confirm();

        game.Stage.Tap("dismiss_button_decline");

        AssertShows("settings_promo_button");
        Assert.True(game.Get<ISettingsViewModel>().IsInteractive.Value);
    }

    /// <summary>Confirms the first question and leaves the second one on the screen.</summary>
    private void Confirm()
    {
        game.Get<ISettingsViewModel>().DeleteAccount();
        AssertShows("delete_account_confirm_message");
        game.Stage.Tap("delete_account_confirm_button");
        AssertShows("delete_account_confirm_confirm_message");
    }

    private void AssertShows(string key)
    {
        game.Stage.RunFor(0.5);
        game.Stage.Picture(key);
        Assert.Contains(game.Get<ILocalization>().GetText(key), game.Stage.Texts());
    }
}
