namespace Brassfold.Common.Model.Settings;

public interface IReadOnlySettings
{
    string PrivacyPolicyUrl { get; }
    string TermsOfUseUrl { get; }
    int Version { get; }
    bool OnlyUniqueNicknames { get; }

    /// <summary>What the backend asks of a player's name; empty until the first connection.</summary>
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

/// <summary>What the backend has settled for the whole project.</summary>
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
