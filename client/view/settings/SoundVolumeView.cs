using Brassfold.Cinderlot.ViewModel.Settings;

namespace Brassfold.Cinderlot.View.Settings;

/// <summary>The volume slider and the on/off switch for one group of sounds. Switching the sounds off keeps the volume setting.</summary>
public sealed class SoundVolumeView : BaseBindableBehaviour
{
    private const float MutedAlpha = 0.5f;

    private readonly ModelItem<bool> unmuted = new(false);
    private Image icon = null!;
    private TextLabel headerText = null!;
    private DebugSlider slider = null!;
    private ToggleButton textToggleButton = null!;

    public void Initialize(SoundTagEnum soundTag, ISettingsViewModel viewModel)
    {
        ISoundSettings sound = viewModel.Sounds[soundTag];
        slider.SetSilently(sound.Volume.Value);
        slider.OnValueChanged.Add(volume => viewModel.SetSoundVolume(soundTag, volume));
        slider.PointerUp += volume =>
        {
            viewModel.SaveSounds();
            OwnLog.Info($"{soundTag} volume setted to {volume}");
            PlaySound(ButtonStateSounds.Default.OnSuccess);
        };
        textToggleButton.Initialize(unmuted);
        textToggleButton.Owner.GetOrAdd<AdvancedButton>().Setup(Switch, SoundManager);

        Bind(sound.Muted, ShowMuted);
        BindText(headerText, $"options_{soundTag}".ToLowerInvariant());

        void Switch()
        {
            viewModel.SetSoundMuted(soundTag, !sound.Muted.Value);
            OwnLog.Info($"{soundTag} muted {sound.Muted.Value}");
        }
    }

    private void ShowMuted(bool muted)
    {
        unmuted.Set(!muted);
        slider.Interactable = !muted;
        foreach (Graphic part in (Graphic[])[icon, headerText]) part.Color = part.Color.WithAlpha(muted ? MutedAlpha : 1);
    }
}
