namespace Brassfold.Common.View;

/// <summary>Extends the button on the same object with sounds and with an action for clicks while the button is disabled.</summary>
[AddedBeside(typeof(Button))]
public sealed class AdvancedButton : Behaviour, IPointerClickHandler, ISoundEventSource
{
    [SetByCode]
    private ISoundManagerReceiver? soundManager;

    [SetByCode]
    private Action? disabledAction;

    private bool previousFrameButtonIsInteractable;

    public Button Button => Get<Button>()!;

    [SetByCode]
    public IButtonStateSounds StateSounds { get; set; } = ButtonStateSounds.Default;

    public bool Interactable
    {
        get => Button.Interactable;
        set => Button.Interactable = value;
    }

    /// <summary>Whether the button has a standard background. Only such buttons flash, not cards and buildings.</summary>
    private bool IsPlate => this.Exists() && ActiveAndEnabled && Button.PressedSprite is not null;

    public void SetInteractable(bool state) => Interactable = state;

    public void ObjectActive(bool state) => Owner.SetActive(state);

    public void RemoveListeners() => Button.OnClick.RemoveAll();

    public void AddSingleAction(Action? action)
    {
        RemoveListeners();
        if (action is not null) Button.OnClick.Add(action);
    }

    public void SetDisabledAction(Action? disabledAction) => this.disabledAction = disabledAction;

    /// <summary>Sets the sounds. Without <paramref name="stateSounds"/>, the button has the default ones.</summary>
    public void Setup(ISoundManagerReceiver soundManager, IButtonStateSounds? stateSounds = null)
    {
        this.soundManager = soundManager;
        StateSounds = stateSounds ?? ButtonStateSounds.Default;
    }

    public void Setup(Action? action, ISoundManagerReceiver soundManager, IButtonStateSounds? stateSounds = null)
    {
        Setup(soundManager, stateSounds);
        AddSingleAction(action);
    }

    public void Setup(Action? action, Action? disabledAction, ISoundManagerReceiver soundManager, IButtonStateSounds? stateSounds = null)
    {
        Setup(action, soundManager, stateSounds);
        SetDisabledAction(disabledAction);
    }

    /// <summary>Runs the button's action without a sound, even if the button is disabled.</summary>
    public void Invoke() => Button.OnClick.Invoke();

    public void OnPointerClick(PointerEvent? pointer)
    {
        if (soundManager is null)
        {
            Log.Error($"ISoundManagerReceiver not injected. Path: /{Owner.Path}");
            return;
        }

        // Use the state of the previous frame, because the click's own action may already have disabled the button.
        string sound = previousFrameButtonIsInteractable ? StateSounds.OnSuccess : StateSounds.OnError;
        if (sound != "") soundManager.RaiseEvent(this, sound);

        if (!previousFrameButtonIsInteractable)
        {
            // Ignore the click while a canvas group around the button is locked, for example because the whole window is closing.
            if (!Button.IsGroupLocked) disabledAction?.Invoke();
        }
        else if (IsPlate) Owner.GetOrAdd<DefaultButtonAnimatorView>().StartAnim();
    }

    protected override void OnFrame() => previousFrameButtonIsInteractable = Button.IsInteractable;
}
