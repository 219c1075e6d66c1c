/*
 * Carries the player's actions in the settings window to the models behind it and shows which
 * sign-in services are linked to the account. Sound, language, document and report actions are
 * plain forwards, while a click on a sign-in button goes through BindOrLogOut, which either starts
 * linking or turns to the logout. Both statuses are derived from the account's list of services:
 * ShowServices writes them once in the constructor and again whenever the account manager raises
 * OnServiceBinded. Leaving the window and moving on to the promo code are requested as events on
 * the nested state machine.
 */
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Common.Model.Account;
using Brassfold.Common.Model.Logging;
using Cinderlot.Engine.Platform;
using Zelkor.Proto.Data;

namespace Brassfold.Cinderlot.ViewModel.Settings;

/// <summary>Whether a sign-in service is linked to the account.</summary>
public enum SocialServiceStatus
{
    Logout,
    Login,
    /// <summary>
    /// Set by a click on a service that is not linked yet, and kept until ShowServices next reads
    /// the account.
    /// </summary>
    Inprogress,
}

public interface ISettingsViewModel : IInteractableViewModel
{
    IReadOnlyDictionary<SoundTagEnum, ISoundSettings> Sounds { get; }
    IReadOnlyModelItem<SocialServiceStatus> GooglePlayStatus { get; }
    IReadOnlyModelItem<SocialServiceStatus> FacebookStatus { get; }

    /// <summary>Whether bug reports can be sent.</summary>
    bool CanReport { get; }

    /// <summary>Whether the settings table contains the address of the players' community.</summary>
    bool CanJoinDiscord { get; }

    bool HasTermsOfCondition { get; }
    bool HasPrivacyPolicy { get; }

    void Report();
    void DeleteAccount();
    void Back();
    void ToPromocode();
    /// <summary>
    /// Passes the volume on without asking for it to be saved. SaveSounds is a separate step, so a
    /// slider can call this repeatedly while it moves.
    /// </summary>
    void SetSoundVolume(SoundTagEnum tag, float volume);

    /// <summary>Saves the volume. Called when the player releases the slider.</summary>
    void SaveSounds();

    void SetSoundMuted(SoundTagEnum tag, bool muted);
    void SetCurrentLanguage(string language);
    void JoinDiscord();
    void OpenTermsOfCondition();
    void OpenPrivacyPolicy();
    void LogoutGame();

    /// <summary>Links the sign-in service to the account. If it is already linked, asks whether the player wants to log out.</summary>
    void GPGSButtonOnClick();

    /// <inheritdoc cref="GPGSButtonOnClick"/>
    void FacebookOnClick();
}

/// <summary>View-model of the settings window for sound, language and account.</summary>
public sealed class SettingsViewModel : NestedStateMachineViewModel<ISettingsState>, ISettingsViewModel
{
    public const string DISCORD_URL_SETTINGS_KEY = "public_link_discord";

    private readonly ModelItem<SocialServiceStatus> googlePlayStatus = new(SocialServiceStatus.Logout);
    private readonly ModelItem<SocialServiceStatus> facebookStatus = new(SocialServiceStatus.Logout);
    private readonly INestedStateMachine windows;
    private readonly ISettingsModel settings;
    private readonly IAccountManager accounts;
    private readonly IClientSettingsStorage links;
    private readonly IBugReportModel reports;
    private readonly IPrivacyPolicyModel papers;
    private readonly IDevice device;

    public SettingsViewModel(
        INestedStateMachine windows,
        ISettingsModel settings,
        IAccountManager accounts,
        IClientSettingsStorage links,
        IBugReportModel reports,
        IPrivacyPolicyModel papers,
        IDevice device)
        : base(windows)
    {
        this.windows = windows;
        this.settings = settings;
        this.accounts = accounts;
        this.links = links;
        this.reports = reports;
        this.papers = papers;
        this.device = device;
        accounts.OnServiceBinded += ShowServices;
        // Without this, the account manager's event would keep a reference to the view-model and
        // go on calling it after it is unbound.
        OnUnbind(() => accounts.OnServiceBinded -= ShowServices);
        // The event only tells of later changes, so the services that are already linked have to
        // be read here once.
        ShowServices(accounts.Account);
    }

    public IReadOnlyDictionary<SoundTagEnum, ISoundSettings> Sounds => settings.Sounds;

    public IReadOnlyModelItem<SocialServiceStatus> GooglePlayStatus => googlePlayStatus;

    public IReadOnlyModelItem<SocialServiceStatus> FacebookStatus => facebookStatus;

    public bool CanReport => reports.IsAvailable;

    /// <summary>
    /// A missing address and one of length zero both fail the pattern, so either gives false.
    /// </summary>
    public bool CanJoinDiscord => links.Get(DISCORD_URL_SETTINGS_KEY) is { Length: > 0 };

    public bool HasTermsOfCondition => papers.HasTermsOfCondition;

    public bool HasPrivacyPolicy => papers.HasPrivacyPolicy;

    public void Report() => settings.Report();

    public void DeleteAccount() => settings.DeleteAccount();

    public void Back() => windows.Event(SettingsState.Leave);

    public void ToPromocode() => windows.Event(Model.Fsm.NestedState.ToPromocode);

    public void SetSoundVolume(SoundTagEnum tag, float volume) => settings.SetSoundVolume(tag, volume);

    public void SaveSounds() => settings.SaveSounds();

    public void SetSoundMuted(SoundTagEnum tag, bool muted) => settings.SetSoundMuted(tag, muted);

    public void SetCurrentLanguage(string language) => settings.SetLanguage(language);

    /// <summary>
    /// Looks the address up at the moment of the click instead of relying on CanJoinDiscord. If it
    /// is null, an error is logged and no page is opened.
    /// </summary>
    public void JoinDiscord()
    {
        if (!IsInteractive.Value) return;

        if (links.Get(DISCORD_URL_SETTINGS_KEY) is { } address) device.OpenUrl(address);
        else Log.Error("Cannot get discord ling from settings storage");
    }

    public void OpenTermsOfCondition() => papers.OpenTermsOfCondition();

    public void OpenPrivacyPolicy() => papers.OpenPrivacyPolicy();

    public void LogoutGame() => settings.LogoutGame();

    public void GPGSButtonOnClick() => BindOrLogOut(PlayerServiceType.ServiceTypeGoogleplay, googlePlayStatus, settings.BindPlayService);

    public void FacebookOnClick() => BindOrLogOut(PlayerServiceType.ServiceTypeFacebook, facebookStatus, settings.BindFacebook);

    /// <summary>
    /// Decides by the account's list of services, not by the status on display. A listed service
    /// leads to the logout and its status stays as it is; otherwise the status changes and the
    /// given bind action runs.
    /// </summary>
    private void BindOrLogOut(PlayerServiceType service, ModelItem<SocialServiceStatus> status, Action bind)
    {
        if (accounts.Account.AssociatedServices.Contains(service))
        {
            LogoutGame();
            return;
        }

        // Must come before bind. If linking finished within that call, ShowServices would already
        // have written Login, and setting Inprogress afterwards would hide the result.
        status.Set(SocialServiceStatus.Inprogress);
        bind();
    }

    /// <summary>
    /// Rewrites both statuses from the given account, whichever service was linked, so no
    /// Inprogress survives this call. For example, an account that lists only Facebook gives Logout
    /// for Google Play and Login for Facebook.
    /// </summary>
    private void ShowServices(IAccountInfo account)
    {
        googlePlayStatus.Set(StatusOf(PlayerServiceType.ServiceTypeGoogleplay));
        facebookStatus.Set(StatusOf(PlayerServiceType.ServiceTypeFacebook));

        SocialServiceStatus StatusOf(PlayerServiceType service) =>
            account.AssociatedServices.Contains(service) ? SocialServiceStatus.Login : SocialServiceStatus.Logout;
    }
}
