using Brassfold.Cinderlot.ViewModel.Warehouse;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>Lends the button beside it to whatever can be done with the item on show.</summary>
[AddedBeside(typeof(Button))]
public sealed class ActionButtonView : BaseBindableBehaviour
{
    private const float LoneWidth = 460;

    private AdvancedButton Button => Owner.GetOrAdd<AdvancedButton>();

    /// <summary>Without an action the button is hidden.</summary>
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
