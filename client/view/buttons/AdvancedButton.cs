namespace Brassfold.Common.View;

/// <summary>Gives the button beside it one action, its sounds, and an answer to a tap while it is locked.</summary>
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

    /// <summary>Cards and buildings are buttons too, but only the kit's plates flash.</summary>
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

    /// <summary>Without <paramref name="stateSounds"/> the button sounds like all others.</summary>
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

    /// <summary>Presses the button for the player, locked or not, and without a sound.</summary>
    public void Invoke() => Button.OnClick.Invoke();

    public void OnPointerClick(PointerEvent? pointer)
    {
        if (soundManager is null)
        {
            Log.Error($"ISoundManagerReceiver not injected. Path: /{Owner.Path}");
            return;
        }

        // By now the click's own action may have locked the button; that click was still a good one.
        string sound = previousFrameButtonIsInteractable ? StateSounds.OnSuccess : StateSounds.OnError;
        if (sound != "") soundManager.RaiseEvent(this, sound);

        if (!previousFrameButtonIsInteractable)
        {
            // The answer is for a locked button, not for the second tap on a window that closes.
            if (!Button.IsGroupLocked) disabledAction?.Invoke();
        }
        else if (IsPlate) Owner.GetOrAdd<DefaultButtonAnimatorView>().StartAnim();
    }

    protected override void OnFrame() => previousFrameButtonIsInteractable = Button.IsInteractable;
}
