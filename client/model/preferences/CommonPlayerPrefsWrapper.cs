using System.Text.Json;
using Zelkor.ZelkorLib.Data;

namespace Brassfold.Common;

/// <summary>Where the player was found to be, and when.</summary>
public readonly record struct CountrySaveInfo(string? Country, DateTime UpdateDateTime);

/// <summary>What the device remembers of the account. Nothing here flushes by itself.</summary>
public static class PlayerPrefsWrapper
{
    private const int MostRefused = 8;

    public static Credentials Credentials
    {
        get => GetObject<Credentials>("credentials", default);
        set => SetObject("credentials", value);
    }

    /// <summary>The guest account that was left for another one.</summary>
    public static Credentials BackupCredentials
    {
        get => GetObject<Credentials>("guest_credentials", default);
        set => SetObject("guest_credentials", value);
    }

    /// <summary>Whether there was ever a key here, also if it was given up since. Otherwise the one to a town here is lost.</summary>
    public static bool HasHadKey => OxmirePlayerPrefs.HasKey("credentials") || OxmirePlayerPrefs.HasKey("guest_credentials");

    /// <summary>Whether somebody has left a town here to which his own key leads back.</summary>
    public static bool HasLeftTownWithKey
    {
        get => GetFlag("left_town_with_key");
        set => SetFlag("left_town_with_key", value);
    }

    /// <summary>What opened a town once and then did not, from the oldest on.</summary>
    public static Credentials[] RefusedCredentials
    {
        get => GetObject<Credentials[]>("refused_credentials", []);
        set => SetObject("refused_credentials", value);
    }

    /// <summary>Whether a pair was refused here and nobody has come in since.</summary>
    public static bool IsShutOut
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

    /// <summary>Keeps a pair that the backend does not take now, but may take again.</summary>
    public static void PutAside(Credentials refused)
    {
        RefusedCredentials = [.. RefusedCredentials.Where(pair => pair != refused).TakeLast(MostRefused - 1), refused];
        if (Credentials == refused) Credentials = default;
        if (BackupCredentials == refused) BackupCredentials = default;
        IsShutOut = true;
    }

    /// <summary>Returns when all is on the device, since a lost key may be a lost town.</summary>
    public static void Save() => Stage.Current.Preferences.Flush();

    public static T GetObject<T>(string key, T def) =>
        OxmirePlayerPrefs.GetString(key) is { Length: > 0 } json ? JsonSerializer.Deserialize<T>(json) ?? def : def;

    public static void SetObject<T>(string key, T value) =>
        OxmirePlayerPrefs.SetString(key, value is null ? "" : JsonSerializer.Serialize(value));

    private static bool GetFlag(string key) => bool.Parse(OxmirePlayerPrefs.GetString(key) is { Length: > 0 } text ? text : "False");

    private static void SetFlag(string key, bool value) => OxmirePlayerPrefs.SetString(key, value.ToString());
}
