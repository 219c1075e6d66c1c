namespace Cinderlot.Engine.Platform;

/// <summary>Plays sounds by the names of events. Unknown names are ignored.</summary>
public interface IAudio
{
    bool IsInitialized { get; }

    void PostEvent(string name, SceneObject? emitter);

    /// <summary>Sets "music_volume" or "sfx_volume" to a value from 0 to 100.</summary>
    void SetParameter(string name, float value);
}

/// <summary>Plays no sound, but records the events and parameters.</summary>
public sealed class SilentAudio : IAudio
{
    public bool IsInitialized => true;
    public List<string> Events { get; } = [];
    public Dictionary<string, float> Parameters { get; } = [];

    public void PostEvent(string name, SceneObject? emitter) => Events.Add(name);

    public void SetParameter(string name, float value) => Parameters[name] = value;
}
