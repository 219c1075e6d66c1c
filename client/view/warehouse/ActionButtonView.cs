using Brassfold.Cinderlot.ViewModel.Warehouse;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>Turns the button on the same object into the button for an action on an item, such as recycling.</summary>
[AddedBeside(typeof(Button))]
public sealed class ActionButtonView : BaseBindableBehaviour
{
    private const float LoneWidth = 460;

    private AdvancedButton Button => Owner.GetOrAdd<AdvancedButton>();

    /// <summary>Shows the button for an action. If the action is null, hides the button.</summary>
    public void Show(IActionInfo? action, bool isAlone)
    {
        Unbind();
        Owner.SetActive(action is not null);
        if (action is null) return;

        LayoutElement width = Owner.GetOrAdd<LayoutElement>();
        (width.PreferredWidth, width.Grow) = isAlone ? (LoneWidth, 0) : (-1, 1);
        Button.Setup(action.Action, action.ActionDisabled, SoundManager);
        BindText(GetInChildren<TextLabel>()!, action.TextKey);
        Button.Interactable = true;
        if (action.IsInteractive is { } isInteractive) Bind(isInteractive, Button.SetInteractable);
    }
}
