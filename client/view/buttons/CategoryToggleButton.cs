namespace Brassfold.Cinderlot.View;

/// <summary>A tab that plays the sound of tabs instead of the default sound of buttons.</summary>
public sealed class CategoryToggleButton : ToggleButton
{
    public void SetInteractable(bool state) => Interactable = state;

    public void Initialize(IReadOnlyModelItem<bool> isOpen, Action open, ISoundManagerReceiver sounds)
    {
        Initialize(isOpen);
        Owner.GetOrAdd<AdvancedButton>().Setup(open, sounds, ButtonStateSounds.Tab);
    }
}
