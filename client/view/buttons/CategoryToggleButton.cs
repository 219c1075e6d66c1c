namespace Brassfold.Cinderlot.View;

/// <summary>A tab with its own sound.</summary>
public sealed class CategoryToggleButton : ToggleButton
{
    public void SetInteractable(bool state) => Interactable = state;

    public void Initialize(IReadOnlyModelItem<bool> isOpen, Action open, ISoundManagerReceiver sounds)
    {
        Initialize(isOpen);
        Owner.GetOrAdd<AdvancedButton>().Setup(open, sounds, ButtonStateSounds.Tab);
    }
}
