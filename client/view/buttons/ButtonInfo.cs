/*
 * Pairs an AdvancedButton with its label so that a view can handle both as one object. Only the
 * text is set on the label; state, actions and sounds are passed on to the button.
 */
namespace Brassfold.Common.View;

/// <summary>A button together with its label.</summary>
[LayoutRecord]
public sealed class ButtonInfo
{
    private AdvancedButton button = null!;
    private TextLabel label = null!;

    public AdvancedButton Button => button;

    public TextLabel Label => label;

    public RectTransform RectTransform => button.RectTransform;

    public bool Interactable
    {
        get => button.Interactable;
        set => button.Interactable = value;
    }

    public void SetText(string text) => label.Text = text;

    public void ObjectActive(bool state) => button.ObjectActive(state);

    public void SetInteractable(bool state) => Interactable = state;

    public void Setup(Action? action, ISoundManagerReceiver soundManager, IButtonStateSounds? stateSounds = null) =>
        button.Setup(action, soundManager, stateSounds);

    public void Setup(Action? action, Action? disabledAction, ISoundManagerReceiver soundManager, IButtonStateSounds? stateSounds = null) =>
        button.Setup(action, disabledAction, soundManager, stateSounds);

    /// <summary>Simulates a click on the button, including its sound.</summary>
    public void Invoke()
    {
        if (Interactable) button.Invoke();
        // Does not run the normal action again. It picks the sound by the button's state in its
        // last frame, so an action that has just disabled the button still gets the success sound.
        button.OnPointerClick(null);
    }
}
