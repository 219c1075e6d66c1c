using Brassfold.Cinderlot.ViewModel.Settings;

namespace Brassfold.Cinderlot.View.Settings;

/// <summary>
/// The window for sound, language and linked accounts. It also leads to the promo codes, the bug report, the players' chat, the terms of
/// use and the privacy policy.
/// </summary>
public sealed class SettingsView : DefaultAnimatedView
{
    // Each language has its own name in that language, so that players can always find theirs.
    private static readonly OrderedDictionary<string, string> Locales = new() { ["Russian"] = "Русский", ["English"] = "English" };

    private TextLabel titleText = null!;
    private SoundVolumeView soundSoundVolumeView = null!;
    private SoundVolumeView musicSoundVolumeView = null!;
    private DataSelector languageDataSelector = null!;
    private ButtonInfo gpgsButtonInfo = null!;
    private ButtonInfo facebookButtonInfo = null!;
    private ButtonInfo promocodeButtonInfo = null!;
    private ButtonInfo discordButtonInfo = null!;
    private ButtonInfo reportButtonInfo = null!;
    private ButtonInfo termsButtonInfo = null!;
    private ButtonInfo policyButtonInfo = null!;
    private ButtonInfo closeButtonInfo = null!;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(ISettingsViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(titleText, "settings");
        soundSoundVolumeView.Initialize(SoundTagEnum.Sfx, viewModel);
        musicSoundVolumeView.Initialize(SoundTagEnum.Music, viewModel);
        BindLocalized(() => languageDataSelector.Setup(
            Localization.GetText("localization_label"), Locales.Keys, Localization.Language.Value, viewModel.SetCurrentLanguage,
            SoundManager, language => Locales[language]));

        BindService(gpgsButtonInfo, "social_googleplay", viewModel.GooglePlayStatus, viewModel.GPGSButtonOnClick);
        BindService(facebookButtonInfo, "social_fb", viewModel.FacebookStatus, viewModel.FacebookOnClick);
        BindWithoutArgument(viewModel.GooglePlayStatus, ShowSingleLogoutButton);
        BindWithoutArgument(viewModel.FacebookStatus, ShowSingleLogoutButton);
        BindButton(promocodeButtonInfo, "settings_promo_button", viewModel.ToPromocode);
        BindButton(discordButtonInfo, "settings_discord", viewModel.JoinDiscord);
        BindButton(reportButtonInfo, "settings_bugreport_button_open", viewModel.Report);
        BindButton(termsButtonInfo, "privacy_policy_label_toslink", viewModel.OpenTermsOfCondition);
        BindButton(policyButtonInfo, "privacy_policy_label_pplink", viewModel.OpenPrivacyPolicy);
        BindButton(closeButtonInfo, "close", viewModel.Back);
        reportButtonInfo.ObjectActive(viewModel.CanReport);
        discordButtonInfo.ObjectActive(viewModel.CanJoinDiscord);
        termsButtonInfo.ObjectActive(viewModel.HasTermsOfCondition);
        policyButtonInfo.ObjectActive(viewModel.HasPrivacyPolicy);

        // If the player is signed in to both Google Play and Facebook, hide one of the two logout buttons, because each button logs the
        // player out of both services.
        void ShowSingleLogoutButton() => facebookButtonInfo.ObjectActive(
            (viewModel.GooglePlayStatus.Value, viewModel.FacebookStatus.Value)
                is not (SocialServiceStatus.Login, SocialServiceStatus.Login));
    }

    private void BindService(ButtonInfo button, string keyStem, IReadOnlyModelItem<SocialServiceStatus> status, Action action)
    {
        button.Setup(action, SoundManager);
        BindLocalized(Show, status);

        void Show()
        {
            button.Interactable = status.Value != SocialServiceStatus.Inprogress;
            button.SetText(Localization.GetText(status.Value switch
            {
                SocialServiceStatus.Inprogress => $"{keyStem}_logginin",
                SocialServiceStatus.Login => $"{keyStem}_logout",
                _ => $"{keyStem}_login",
            }));
        }
    }
}
