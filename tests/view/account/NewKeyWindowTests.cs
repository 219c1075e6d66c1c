/*
 * Links an account to the play service, logs out and removes the local key, so that the next
 * sign-in with that service leads to the window for an unknown key. The test leaves this window
 * once with each of its two buttons.
 */
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Common.Model.Account;
using Brassfold.Common.Model.Settings;

namespace Cinderlot.Client.View.Tests.Account;

public sealed class NewKeyWindowTests
{
    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void A_player_whose_account_key_is_unknown_to_the_server_can_go_back_or_open_the_last_town(string language)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran());
        Stage stage = game.Stage;
        // Remembered before the logout, to prove at the end that the last town belongs to the same
        // player.
        long keyHolder = game.PlayerId;
        game.Get<ISettingsModel>().SetLanguage(language);
        game.Get<ISettingsModel>().BindPlayService();
        // The link is made asynchronously, and logging out earlier could leave the account without
        // it.
        game.RunUntil(() => game.Get<IAccountManager>().Account.AssociatedServices.Count > 0);
        game.Get<INestedStateMachine>().Event(DowntownEntryState.OpenSettings);
        game.Get<ISettingsModel>().LogoutGame();
        game.Get<IMessage>().Accept();
        game.RunUntil<ISwitchAccountEntryState>();
        File.Delete(Directory.GetFiles(game.Device.PersistentDataPath, "*.key").Single());
        game.Get<ClientSettings>().LocalAccounts = new LocalAccounts(game.Host.Backend);

        TakeKey();
        stage.Picture($"new-key-{language}");
        stage.Tap("back");
        TakeKey();
        stage.Tap("login_new_key_last");

        game.RunUntil<DowntownState>();
        Assert.Equal(keyHolder, game.PlayerId);

        // Starts by waiting for the sign-in state, so it works after the logout as well as after
        // "back".
        void TakeKey()
        {
            game.RunUntil<ISwitchAccountEntryState>();
            stage.RunFor(0.5);
            stage.Tap("social_googleplay_login");
            game.RunUntil<NewKeyState>();
            stage.RunFor(0.5);
        }
    }
}
