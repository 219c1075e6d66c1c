using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.View.Settings;
using Brassfold.Common.Model.Settings;
using Cinderlot.Client.View.Tests.Downtown;

namespace Cinderlot.Client.View.Tests.Settings;

public sealed class SettingsWindowTests
{
    [Fact]
    public void Volume_switch_and_language_are_kept_and_a_muted_slider_does_not_move()
    {
        using TestClient game = OpenSettings();
        (Slider slider, ToggleButton toggle) = MusicControls(game);

        float kept = 0;
        ((DebugSlider)slider).PointerUp += volume => kept = volume;
        slider.Select();
        game.Stage.Press(Key.Left);
        Assert.Equal(0.9f, kept, tolerance: 0.01f);
        game.Stage.Click(slider.ScreenPoint(x: 0.5f));
        game.Stage.Click(toggle);
        game.Stage.Click(slider.ScreenPoint(x: 0.9f));
        game.Stage.Picture("settings");
        game.TapPicture("sign_left");
        game.Stage.Picture("settings-ru");

        game.LogIn().TapPicture("cog");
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
    public void A_key_signs_in_and_its_button_then_asks_about_signing_out(string service)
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
    public void Who_has_both_keys_sees_one_way_out()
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
    public void Who_signs_out_meets_no_breakdown_and_his_key_opens_his_town_from_that_of_a_guest()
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
        game.RunUntil<NewTownDialogueState>();
        game.Stage.RunFor(0.6); // a question takes no press at once
        game.Stage.Tap("login_new_town_accept");
        game.RunUntil<DowntownState>();
        game.Settle();
        Assert.NotEqual(keyHolder, game.PlayerId);

        game.Get<INestedStateMachine>().Event(DowntownEntryState.OpenSettings);
        game.Stage.RunFor(0.3);
        game.Stage.Tap("social_fb_login");
        game.RunUntil<OtherTownState>();
        game.Stage.RunFor(0.3);
        game.Stage.Picture("other-town");
        game.Stage.Tap("bind_account_other_town_accept");
        game.RunUntil(() => game.PlayerId == keyHolder && game.Place is DowntownState);
    }

    [Fact]
    public void The_papers_open_in_the_players_language_and_a_button_without_an_address_is_not_shown()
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
    public void No_button_leaves_the_settings_deaf_without_a_window_above_them()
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
        TestClient game = Town.Visit();
        game.TapPicture("cog");
        return game;
    }

    private static (Slider, ToggleButton) MusicControls(TestClient game)
    {
        SoundVolumeView music = game.Stage.Views<SoundVolumeView>().Last();
        return (music.GetInChildren<Slider>()!, music.GetInChildren<ToggleButton>()!);
    }
}
