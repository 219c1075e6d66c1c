namespace Brassfold.Cinderlot.Model;

/// <summary>Sets the saved volumes when the game starts.</summary>
public sealed class SoundSettingsInitializerModel
{
    public SoundSettingsInitializerModel(ISoundManagerReceiver soundManagerReceiver, ISettingsModel settingsModel)
    {
        foreach (ISoundSettings sound in settingsModel.Sounds.Values)
            soundManagerReceiver.SetVolume(sound.SoundTag, sound.Volume.Value, sound.Muted.Value);
    }
}
