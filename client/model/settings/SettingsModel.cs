using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Common.Model.Account;

namespace Brassfold.Cinderlot.Model;

public interface ISettingsModel
{
    event Action OnVolumeChanged;

    IReadOnlyDictionary<SoundTagEnum, ISoundSettings> Sounds { get; }

    /// <summary>
    /// Changes the volume, but does not save it, because a slider calls this method many times. <see cref="SaveSounds"/> saves it.
    /// </summary>
    void SetSoundVolume(SoundTagEnum tag, float value);

    void SaveSounds();
    void SetSoundMuted(SoundTagEnum tag, bool value);
    void SetLanguage(string language);
    void DeleteAccount();
    void LogoutGame();
    void Report();
    void BindApple();
    void BindFacebook();
    void BindPlayService();
}

/// <summary>Contains the settings that the player can change: sound, language and account.</summary>
public sealed class SettingsModel : ISettingsModel
{
    private readonly Dictionary<SoundTagEnum, SoundSettings> sounds =
        Enum.GetValues<SoundTagEnum>().ToDictionary(tag => tag, tag => new SoundSettings(tag));

    private readonly ISoundManagerReceiver soundManager;
    private readonly INestedStateMachine windows;
    private readonly ILocalizationInternal localization;
    private readonly ILoginModel login;

    public SettingsModel(
        ISoundManagerReceiver soundManager, INestedStateMachine windows, ILocalizationInternal localization, ILoginModel login)
    {
        this.soundManager = soundManager;
        this.windows = windows;
        this.localization = localization;
        this.login = login;
        Sounds = sounds.ToDictionary(entry => entry.Key, ISoundSettings (entry) => entry.Value);
    }

    public event Action? OnVolumeChanged;

    public IReadOnlyDictionary<SoundTagEnum, ISoundSettings> Sounds { get; }

    public void SetSoundVolume(SoundTagEnum tag, float value)
    {
        sounds[tag].SetVolume(value);
        Apply(sounds[tag]);
    }

    public void SaveSounds() => OxmirePlayerPrefs.Save();

    public void SetSoundMuted(SoundTagEnum tag, bool value)
    {
        sounds[tag].SetMuted(value);
        Apply(sounds[tag]);
        SaveSounds();
    }

    public void SetLanguage(string language)
    {
        localization.SwitchToLocale(language);
        OxmirePlayerPrefs.SetString("settings_language", localization.Language.Value);
        OxmirePlayerPrefs.Save();
    }

    public void Report() => windows.Event(BugReportState.OpenEvent);

    public void DeleteAccount() => windows.Event(SettingsState.DeleteConfirmation);

    public void LogoutGame() => windows.Event(SettingsState.LogoutConfirmation);

    public void BindApple() => login.BindApple();

    public void BindFacebook() => login.BindFacebook();

    public void BindPlayService() => login.BindPlayService();

    private void Apply(SoundSettings sound)
    {
        soundManager.SetVolume(sound.SoundTag, sound.Volume.Value, sound.Muted.Value);
        OnVolumeChanged?.Invoke();
    }
}
