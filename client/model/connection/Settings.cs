namespace Brassfold.Common.Model.Settings;

public interface IReadOnlySettings
{
    string PrivacyPolicyUrl { get; }
    string TermsOfUseUrl { get; }
    int Version { get; }
    bool OnlyUniqueNicknames { get; }

    /// <summary>A regular expression that the player's name must match. Empty until the first connection.</summary>
    string NicknameRegexpPattern { get; }
}

public interface ISettings : IReadOnlySettings
{
    new string PrivacyPolicyUrl { get; set; }
    new string TermsOfUseUrl { get; set; }
    new bool OnlyUniqueNicknames { get; set; }
    new string NicknameRegexpPattern { get; set; }

    void ApplyPrivacyPolicySettings(PrivacyPolicySettings settings);
}

public readonly record struct PrivacyPolicySettings(string PrivacyPolicyUrl, string TermsOfUseUrl, int Version);

/// <summary>The backend's rules for the names of players. The backend does not send the other settings.</summary>
public sealed class Settings : ISettings
{
    public string PrivacyPolicyUrl { get; set; } = "";

    public string TermsOfUseUrl { get; set; } = "";

    public int Version { get; private set; }

    public bool OnlyUniqueNicknames { get; set; }

    public string NicknameRegexpPattern { get; set; } = "";

    public void ApplyPrivacyPolicySettings(PrivacyPolicySettings settings)
    {
        (PrivacyPolicyUrl, TermsOfUseUrl, Version) = settings;
        Log.Info($"PrivacyPolicySettings version set to {Version}");
    }
}
