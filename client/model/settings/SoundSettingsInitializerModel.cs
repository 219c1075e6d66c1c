namespace Brassfold.Cinderlot.Model;

/// <summary>Starts the audio with the player's volumes.</summary>
public sealed class SoundSettingsInitializerModel
{
    public SoundSettingsInitializerModel(ISoundManagerReceiver soundManagerReceiver, ISettingsModel settingsModel)
    {
        foreach (ISoundSettings sound in settingsModel.Sounds.Values)
            soundManagerReceiver.SetVolume(sound.SoundTag, sound.Volume.Value, sound.Muted.Value);
    }
}
