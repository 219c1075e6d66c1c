using Cinderlot.Engine.Platform;

namespace Brassfold.Common.Model.Account;

public interface IPrivacyPolicyModel
{
    void OpenTermsOfCondition();
    void OpenPrivacyPolicy();
    void Accept();

    /// <summary>Only withholds the consent; the game goes on.</summary>
    void Decline();
}

public interface IPrivacyPolicyModelInternal
{
    /// <summary>Whether the current version waits for an answer; if not, advertising starts with the stored consent.</summary>
    bool ActionRequired();
}

/// <summary>Asks the player once for each version of the privacy policy.</summary>
public sealed class PrivacyPolicyModel(
    IClientSettingsStorage settings, IAdvertisement advertisement, IMainStateMachine places, IDevice device)
    : IPrivacyPolicyModel, IPrivacyPolicyModelInternal
{
    private const string PRIVACY_POLICY_VERSION = "privacy_policy_version";
    private const string PRIVACY_POLICY_URL_KEY = "public_link_privacy_policy";
    private const string TERMS_OF_CONDITIONS_URL_KEY = "public_link_terms_of_condition";

    /// <summary>An empty cell means no policy, as an empty preference means no answer.</summary>
    private string? CurrentVersion => settings.Get(PRIVACY_POLICY_VERSION) is { Length: > 0 } version ? version : null;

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

    private void Open(string key)
    {
        if (settings.Get(key) is { Length: > 0 } link) device.OpenUrl(link);
    }
}
