using Cinderlot.Engine.Drawing;

namespace Cinderlot.Engine.Ui;

/// <summary>The visual state of a control. Several states can apply at the same time.</summary>
[Flags]
public enum ControlState
{
    Normal = 0,
    Hover = 1,
    Pressed = 2,
    Disabled = 4,
    On = 8,
    Focused = 16,
    Refused = 32,
}

/// <summary>
/// The base class of buttons, sliders, text fields and similar controls. A control can be locked and focused, and shows whether the pointer
/// is on it or presses it.
/// </summary>
public class Selectable : Behaviour, IPointerDownHandler, IPointerUpHandler, IPointerEnterHandler, IPointerExitHandler, IKeyboardFocus
{
    private ControlState flags;

    /// <summary>Whether the control itself is unlocked.</summary>
    public bool Interactable
    {
        get => !flags.HasFlag(ControlState.Disabled);
        set => SetFlag(ControlState.Disabled, !value);
    }

    /// <summary>Whether the control and all canvas groups on it or above it are unlocked.</summary>
    public bool IsInteractable => Interactable && !IsGroupLocked;

    /// <summary>Whether a canvas group on the control or above it is locked, for example while a window opens or closes.</summary>
    public bool IsGroupLocked => CanvasGroup.Locks(this);

    /// <summary>Shows the control as selected, like an open tab or a chosen row.</summary>
    public bool IsChosen
    {
        get => flags.HasFlag(ControlState.On);
        set => SetFlag(ControlState.On, value);
    }

    /// <summary>Shows that the player's input was rejected.</summary>
    public bool IsRefused
    {
        get => flags.HasFlag(ControlState.Refused);
        set => SetFlag(ControlState.Refused, value);
    }

    /// <summary>The image whose sprite shows the state. By default, this is the image on the same object.</summary>
    public Image? TargetImage
    {
        get => field ?? Get<Image>();
        set;
    }

    public Sprite? NormalSprite
    {
        get => TargetImage?.Sprite;
        set => TargetImage?.Sprite = value;
    }

    public Sprite? HighlightedSprite { get; set => Restyle(ref field, value); }
    public Sprite? PressedSprite { get; set => Restyle(ref field, value); }
    public Sprite? DisabledSprite { get; set => Restyle(ref field, value); }

    /// <summary>
    /// The visual state. Only <see cref="Interactable"/> makes a control look disabled, because canvas groups are also locked while a
    /// window opens or closes, and the controls must not flicker.
    /// </summary>
    public ControlState State =>
        !Interactable ? flags & ~(ControlState.Hover | ControlState.Pressed)
        : flags.HasFlag(ControlState.Hover) ? flags
        : flags & ~ControlState.Pressed;

    bool IKeyboardFocus.CanKeepFocus => IsOnScreen && IsInteractable;
    bool IKeyboardFocus.TakesText => TakesText;

    private protected bool IsOnScreen => ActiveAndEnabled && Canvas.Shows(Transform);

    private protected virtual bool TakesText => false;

    /// <summary>Gives the control the keyboard focus.</summary>
    public void Select() => Stage.Input.Focus = this;

    public virtual void OnPointerDown(PointerEvent? pointer) => SetFlag(ControlState.Pressed, IsInteractable);

    public virtual void OnPointerUp(PointerEvent? pointer) => SetFlag(ControlState.Pressed, false);

    public virtual void OnPointerEnter(PointerEvent? pointer) => SetFlag(ControlState.Hover, true);

    public virtual void OnPointerExit(PointerEvent? pointer) => SetFlag(ControlState.Hover, false);

    bool IKeyboardFocus.OnKey(KeyStroke stroke) => OnKey(stroke);

    void IKeyboardFocus.OnText(string text) => OnText(text);

    void IKeyboardFocus.OnFocusChanged(bool focused)
    {
        SetFlag(ControlState.Focused, focused);
        OnFocusChanged(focused);
    }

    protected override void OnShown() => ShowState();

    protected override void OnHidden() => SetFlag(ControlState.Hover | ControlState.Pressed, false);

    /// <summary>Returns true if the control has handled the key, so that the rest of the game does not get it.</summary>
    protected virtual bool OnKey(KeyStroke stroke) => false;

    protected virtual void OnText(string text) { }

    protected virtual void OnFocusChanged(bool focused) { }

    private void SetFlag(ControlState flag, bool on) => Restyle(ref flags, on ? flags | flag : flags & ~flag);

    private void Restyle<T>(ref T slot, T value)
    {
        if (EqualityComparer<T>.Default.Equals(slot, value)) return;
        slot = value;

        // While an object is being created or copied, some members are not set yet, so the state is shown only afterwards.
        if (!Owner.IsDormant) ShowState();
    }

    private void ShowState()
    {
        ControlState state = State;
        TargetImage?.OverrideSprite =
            state.HasFlag(ControlState.Disabled) ? DisabledSprite
            : state.HasFlag(ControlState.Pressed) ? PressedSprite
            : state.HasFlag(ControlState.Hover) ? HighlightedSprite
            : null;

        foreach (StateLook look in GetAllInChildren<StateLook>(includeInactive: true))
        {
            if (look.GetInParents<Selectable>() == this) look.Show(state);
        }
    }
}
