namespace Cinderlot.Engine.Platform;

/// <summary>Plays sound by the names of events; a name that it does not know is no failure.</summary>
public interface IAudio
{
    bool IsInitialized { get; }

    void PostEvent(string name, SceneObject? emitter);

    /// <summary>Sets "music_volume" or "sfx_volume", each 0 to 100.</summary>
    void SetParameter(string name, float value);
}

/// <summary>Plays nothing and remembers what it was asked for.</summary>
public sealed class SilentAudio : IAudio
{
    public bool IsInitialized => true;
    public List<string> Events { get; } = [];
    public Dictionary<string, float> Parameters { get; } = [];

    public void PostEvent(string name, SceneObject? emitter) => Events.Add(name);

    public void SetParameter(string name, float value) => Parameters[name] = value;
}
