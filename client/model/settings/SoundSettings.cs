namespace Brassfold.Cinderlot.Model;

public interface ISoundSettings
{
    SoundTagEnum SoundTag { get; }
    IReadOnlyModelItem<float> Volume { get; }
    IReadOnlyModelItem<bool> Muted { get; }
}

/// <summary>The volume of a group of sounds, and whether the group is muted. Both settings are saved in the preferences.</summary>
public sealed class SoundSettings : ISoundSettings
{
    private readonly ModelItem<float> volume;
    private readonly ModelItem<bool> muted;

    public SoundSettings(SoundTagEnum soundTag)
    {
        SoundTag = soundTag;
        volume = new(OxmirePlayerPrefs.GetFloat(VolumeKey, 1));
        muted = new(OxmirePlayerPrefs.GetBool(MutedKey));
        Log.Info($"[Sound] {soundTag} settings loaded from prefs volume: {volume}, muted {muted}");
    }

    public SoundTagEnum SoundTag { get; }

    public IReadOnlyModelItem<float> Volume => volume;

    public IReadOnlyModelItem<bool> Muted => muted;

    private string VolumeKey => $"settings_soundvolume_{(int)SoundTag}";

    private string MutedKey => $"settings_soundmuted_{(int)SoundTag}";

    public void SetVolume(float value)
    {
        volume.Set(value);
        OxmirePlayerPrefs.SetFloat(VolumeKey, value);
    }

    public void SetMuted(bool value)
    {
        muted.Set(value);
        OxmirePlayerPrefs.SetBool(MutedKey, value);
    }
}
