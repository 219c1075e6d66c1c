namespace Cinderlot.Engine.Platform;

/// <summary>Small values kept on the device. A key holds one value of one kind; read as another kind it gives the default.</summary>
public interface IPreferences
{
    int GetInt(string key, int defaultValue = 0);

    float GetFloat(string key, float defaultValue = 0);

    string GetString(string key, string defaultValue = "");

    void SetInt(string key, int value);

    void SetFloat(string key, float value);

    void SetString(string key, string value);

    bool HasKey(string key);

    void DeleteKey(string key);

    void DeleteAll();

    /// <summary>Writes the changes to the device, as the stage also does when it pauses and quits.</summary>
    void Flush();
}
