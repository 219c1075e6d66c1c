using System.Text.Json;
using Zelkor.ZelkorLib.Data;

namespace Brassfold.Common;

/// <summary>The country where the player was detected, and the time of the detection.</summary>
public readonly record struct CountrySaveInfo(string? Country, DateTime UpdateDateTime);

/// <summary>
/// Stores the credentials and other data on this device. Call <see cref="Save"/> to write changes to the disk immediately.
/// </summary>
public static class PlayerPrefsWrapper
{
    private const int MaxRejectedCredentials = 8;

    public static Credentials Credentials
    {
        get => GetObject<Credentials>("credentials", default);
        set => SetObject("credentials", value);
    }

    /// <summary>The credentials of a guest account. They are kept for the next guest login.</summary>
    public static Credentials BackupCredentials
    {
        get => GetObject<Credentials>("guest_credentials", default);
        set => SetObject("guest_credentials", value);
    }

    /// <summary>
    /// Whether the device has ever had credentials, even if the player has logged out since. If this is false although accounts exist, the
    /// preferences were lost or the accounts come from another computer.
    /// </summary>
    public static bool HasHadCredentials => OxmirePlayerPrefs.HasKey("credentials") || OxmirePlayerPrefs.HasKey("guest_credentials");

    /// <summary>Whether the player has logged out of an account that he can open again with a sign-in key.</summary>
    public static bool HasLeftAccountWithKey
    {
        get => GetFlag("left_town_with_key");
        set => SetFlag("left_town_with_key", value);
    }

    /// <summary>Credentials that were valid once and have been rejected later, starting with the oldest.</summary>
    public static Credentials[] RejectedCredentials
    {
        get => GetObject<Credentials[]>("refused_credentials", []);
        set => SetObject("refused_credentials", value);
    }

    /// <summary>Whether no player is logged in and the game must try <see cref="RejectedCredentials"/> again.</summary>
    public static bool IsLoginRejected
    {
        get => GetFlag("shut_out");
        set => SetFlag("shut_out", value);
    }

    public static string? PrivacyPolicyVersion
    {
        get => OxmirePlayerPrefs.GetString("privacy_policy_version") is { Length: > 0 } version ? version : null;
        set => OxmirePlayerPrefs.SetString("privacy_policy_version", value ?? "");
    }

    public static bool PrivacyPolicyAccepted
    {
        get => GetFlag("privacy_policy_acceptance");
        set => SetFlag("privacy_policy_acceptance", value);
    }

    public static CountrySaveInfo CountryInfo
    {
        get => GetObject<CountrySaveInfo>("defined_country", default);
        set => SetObject("defined_country", value);
    }

    public static bool IsBundlesRequired
    {
        get => GetFlag("is_bundles_required");
        set => SetFlag("is_bundles_required", value);
    }

    public static bool HasCachedBundle(string bundleId) => GetFlag($"{bundleId}_cached");

    public static void RemoveCachedBundle(string bundleId) => SetFlag($"{bundleId}_cached", false);

    /// <summary>Removes credentials that are no longer valid. Keeps them in a list, because they may become valid again.</summary>
    public static void RejectCredentials(Credentials rejected)
    {
        Credentials[] others = [.. RejectedCredentials.Where(pair => pair != rejected).TakeLast(MaxRejectedCredentials - 1)];

        // The last guest has logged out. Another account that was rejected has been used after him, so it must be tried first.
        RejectedCredentials = rejected == BackupCredentials ? [rejected, .. others] : [.. others, rejected];
        if (Credentials == rejected) Credentials = default;
        if (BackupCredentials == rejected) BackupCredentials = default;
        IsLoginRejected = true;
    }

    /// <summary>
    /// Writes all changes to the disk, and returns only when this is complete. A player who loses his credentials may lose his account.
    /// </summary>
    public static void Save() => Stage.Current.Preferences.Flush();

    public static T GetObject<T>(string key, T def) =>
        OxmirePlayerPrefs.GetString(key) is { Length: > 0 } json ? JsonSerializer.Deserialize<T>(json) ?? def : def;

    public static void SetObject<T>(string key, T value) =>
        OxmirePlayerPrefs.SetString(key, value is null ? "" : JsonSerializer.Serialize(value));

    private static bool GetFlag(string key) => bool.Parse(OxmirePlayerPrefs.GetString(key) is { Length: > 0 } text ? text : "False");

    private static void SetFlag(string key, bool value) => OxmirePlayerPrefs.SetString(key, value.ToString());
}
