using System.Globalization;
using Brassfold.Common.Model.Settings;
using Cinderlot.Engine.Platform;

namespace Brassfold.Common.Model.Account;

public interface IPrivacyPolicyModel
{
    /// <summary>Whether a link to the terms of use is configured.</summary>
    bool HasTermsOfCondition { get; }

    /// <summary>Whether a link to the privacy policy is configured.</summary>
    bool HasPrivacyPolicy { get; }

    void OpenTermsOfCondition();
    void OpenPrivacyPolicy();
    void Accept();

    /// <summary>Stores that the player has not given consent. The game continues anyway.</summary>
    void Decline();
}

public interface IPrivacyPolicyModelInternal
{
    /// <summary>
    /// Whether the player must still accept or decline the current version of the privacy policy. If not, this method starts advertising
    /// with the stored consent.
    /// </summary>
    bool ActionRequired();
}

/// <summary>Asks the player to accept the privacy policy, once for each of its versions.</summary>
public sealed class PrivacyPolicyModel(
    IClientSettingsStorage settings,
    IAdvertisement advertisement,
    IMainStateMachine places,
    IDevice device,
    ILocalization localization,
    ClientSettings connection)
    : IPrivacyPolicyModel, IPrivacyPolicyModelInternal
{
    private const string PRIVACY_POLICY_VERSION = "privacy_policy_version";
    private const string PRIVACY_POLICY_URL_KEY = "public_link_privacy_policy";
    private const string TERMS_OF_CONDITIONS_URL_KEY = "public_link_terms_of_condition";

    /// <summary>The version of the privacy policy that the player must accept or decline, or null if no policy is configured.</summary>
    private string? CurrentVersion => settings.Get(PRIVACY_POLICY_VERSION) is { Length: > 0 } version ? version : null;

    public bool HasTermsOfCondition => AddressOf(TERMS_OF_CONDITIONS_URL_KEY) is not null;

    public bool HasPrivacyPolicy => AddressOf(PRIVACY_POLICY_URL_KEY) is not null;

    public bool ActionRequired()
    {
        if (PlayerPrefsWrapper.PrivacyPolicyVersion != CurrentVersion) return true;

        StartAdvertising();
        return false;
    }

    public void OpenTermsOfCondition() => Open(TERMS_OF_CONDITIONS_URL_KEY);

    public void OpenPrivacyPolicy() => Open(PRIVACY_POLICY_URL_KEY);

    public void Accept() => Answer(accepted: true);

    public void Decline() => Answer(accepted: false);

    private void Answer(bool accepted)
    {
        PlayerPrefsWrapper.PrivacyPolicyAccepted = accepted;
        PlayerPrefsWrapper.PrivacyPolicyVersion = CurrentVersion;
        PlayerPrefsWrapper.Save();
        StartAdvertising();
        places.Event(PrivacyPolicyState.Continue);
    }

    private void StartAdvertising() => advertisement.Init(PlayerPrefsWrapper.PrivacyPolicyAccepted);

    /// <summary>
    /// Returns the configured link, or null if there is none. A relative link leads to the backend's website. {0} is replaced by the
    /// player's language.
    /// </summary>
    private Uri? AddressOf(string key) => settings.Get(key) is { Length: > 0 } link
        ? new Uri(connection.WebAddress, string.Format(CultureInfo.InvariantCulture, link, localization.Language.Value))
        : null;

    private void Open(string key)
    {
        if (AddressOf(key) is { } address) device.OpenUrl(address.AbsoluteUri);
    }
}
