using Cinderlot.Engine.Platform;

namespace Brassfold.Common.Model;

/// <summary>Reads and writes the preferences on this device. If a key is missing, its default value is returned.</summary>
public static class OxmirePlayerPrefs
{
    private static Preferences Store => Stage.Current.Preferences;

    /// <summary>Writes the changes to the disk in the background, so that no frame has to wait.</summary>
    public static void Save() => Store.FlushInBackground();

    public static void DeleteAll() => Store.DeleteAll();

    public static bool HasKey(string key) => Store.HasKey(key);

    public static void DeleteKey(string key) => Store.DeleteKey(key);

    public static void SetInt(string key, int val) => Store.SetInt(key, val);

    public static int GetInt(string key, int def = 0) => Store.GetInt(key, def);

    public static void SetFloat(string key, float val) => Store.SetFloat(key, val);

    public static float GetFloat(string key, float def = 0) => Store.GetFloat(key, def);

    public static void SetString(string key, string val) => Store.SetString(key, val);

    public static string GetString(string key, string def = "") => Store.GetString(key, def);

    public static void SetBool(string key, bool val) => SetInt(key, val ? 1 : 0);

    public static bool GetBool(string key, bool def = false) => GetInt(key, def ? 1 : 0) == 1;
}
