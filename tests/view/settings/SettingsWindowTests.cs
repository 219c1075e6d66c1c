using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.View.Settings;
using Brassfold.Common.Model.Settings;
using Cinderlot.Client.View.Tests.Town;

namespace Cinderlot.Client.View.Tests.Settings;

public sealed class SettingsWindowTests
{
    [Fact]
    public void The_volume_and_the_language_are_saved_when_the_player_changes_them()
    {
        using TestClient game = OpenSettings();
        (Slider slider, ToggleButton toggle) = MusicControls(game);

        game.Stage.Click(slider.ScreenPoint(x: 0.5f));
        game.Stage.Click(toggle);
        game.Stage.Click(slider.ScreenPoint(x: 0.9f));
        game.Stage.Picture("settings");
        game.TapImage("sign_left");
        game.Stage.Picture("settings-ru");

        game.LogIn().TapImage("cog");
        (slider, toggle) = MusicControls(game);
        Assert.Equal(0.5f, slider.Value, tolerance: 0.01f);
        Assert.False(toggle.IsChosen);
        Assert.False(game.Get<ISettingsModel>().Sounds[SoundTagEnum.Sfx].Muted.Value);
        Assert.Contains("Русский", game.Stage.Texts());
        Assert.Contains("Настройки", game.Stage.Texts());
    }

    [Theory]
    [InlineData("social_googleplay")]
    [InlineData("social_fb")]
    public void A_player_who_has_signed_in_can_sign_out_again_after_a_question(string service)
    {
        using TestClient game = OpenSettings();

        game.Stage.Tap($"{service}_login");
        game.RunUntil(() => game.Stage.Texts().Contains(game.Get<ILocalization>().GetText("bind_account_done")));
        game.Stage.RunFor(0.3);
        game.Stage.Picture($"settings-{service}");
        game.Settle();
        game.Stage.Tap($"{service}_logout");

        Assert.IsType<LogoutConfirmationState>(game.Window);
    }

    [Fact]
    public void A_player_who_is_signed_in_with_two_services_sees_a_single_button_to_sign_out()
    {
        using TestClient game = OpenSettings();
        foreach (string service in (string[])["social_fb", "social_googleplay"])
        {
            game.Stage.Tap($"{service}_login");
            game.Settle();
            game.Stage.RunFor(3);
            game.Stage.Picture($"settings-taken-{service}");
        }

        string signOut = game.Get<ILocalization>().GetText("social_fb_logout");
        Assert.Single(game.Stage.Texts(), text => text == signOut);
    }

    [Fact]
    public void A_player_who_signs_out_and_later_signs_in_again_returns_to_the_same_town()
    {
        using TestClient game = OpenSettings();
        long keyHolder = game.PlayerId;
        game.Stage.Tap("social_fb_login");
        game.RunUntil(() => game.Stage.Texts().Contains(game.Get<ILocalization>().GetText("social_fb_logout")));
        game.Stage.Tap("social_fb_logout");
        game.Stage.Tap("logout_accept");
        game.RunUntil(() =>
        {
            Assert.DoesNotContain(game.Stage.Views<ConnectionLostView>(), window => window.IsShown());
            return game.Window is ISwitchAccountEntryState;
        });
        game.Stage.RunFor(0.3);
        game.Stage.Tap("button_login_guest");
        game.RunUntil<NewAccountDialogueState>();
        game.Stage.RunFor(0.6); // a question that follows another answer ignores clicks for half a second
        game.Stage.Tap("login_new_town_accept");
        game.RunUntil<DowntownState>();
        game.Settle();
        Assert.NotEqual(keyHolder, game.PlayerId);

        game.Get<INestedStateMachine>().Event(DowntownEntryState.OpenSettings);
        game.Stage.RunFor(0.3);
        game.Stage.Tap("social_fb_login");
        game.RunUntil<OtherAccountState>();
        game.Stage.RunFor(0.3);
        game.Stage.Picture("other-town");
        game.Stage.Tap("bind_account_other_town_accept");
        game.RunUntil(() => game.PlayerId == keyHolder && game.Place is DowntownState);
    }

    [Fact]
    public void The_link_in_the_settings_opens_the_privacy_policy_in_the_language_of_the_player()
    {
        using TestClient game = OpenSettings();
        game.Get<ISettingsModel>().SetLanguage("Russian");
        game.Stage.RunFrames();

        game.Stage.Tap("privacy_policy_label_pplink");

        Assert.Equal($"{game.Get<ClientSettings>().WebAddress}papers/privacy/Russian", Assert.Single(game.Device.OpenedUrls));
        Assert.DoesNotContain(game.Get<ILocalization>().GetText("settings_discord"), game.Stage.Texts());
        game.Stage.Picture("settings-papers");
    }

    [Fact]
    public void Every_window_that_can_be_opened_from_the_settings_is_visible()
    {
        using TestClient game = OpenSettings();

        foreach (AdvancedButton button in game.Stage.Views<SettingsView>().Single().GetAllInChildren<AdvancedButton>())
        {
            game.Stage.Click(button);
            game.Settle();
            game.Stage.RunFor(0.3);
            if (game.Window is SettingsState or DowntownEntryState) continue;

            Assert.True(game.ShownWindows().Count() > 1, $"{game.Window} has no window");
            game.Stage.Press(Key.Escape);
            game.Stage.RunFor(0.3);
        }
    }

    private static TestClient OpenSettings()
    {
        TestClient game = TownVisit.Enter();
        game.TapImage("cog");
        return game;
    }

    private static (Slider, ToggleButton) MusicControls(TestClient game)
    {
        SoundVolumeView music = game.Stage.Views<SoundVolumeView>().Last();
        return (music.GetInChildren<Slider>()!, music.GetInChildren<ToggleButton>()!);
    }
}
