using Brassfold.Common.View.Fsm;

namespace Brassfold.Common.View.Bindings;

/// <summary>A view that also learns when a pop-up covers it. What that means is up to the view and its listeners.</summary>
public abstract class InteractableView : ActivableView
{
    [SetByCode]
    private IInteractableViewModel? viewModel;

    public event Action<bool>? SetInteractiveAction;

    protected bool IsInteractive => viewModel?.IsInteractive.Value == true;

    /// <summary>To be called from the view's injected method. Without it the view stays as its layout has made it.</summary>
    protected void Initialize(IInteractableViewModel viewModel)
    {
        this.viewModel = viewModel;
        base.Initialize(viewModel);
    }

    protected override void OnStarted()
    {
        if (viewModel is null) return;

        Bind(viewModel.IsInteractive, SetInteractive, cached: false);
        base.OnStarted();
    }

    /// <summary>Gives the one field of a window the keyboard for as long as the window is on top. To be called in each frame.</summary>
    protected void HoldKeyboard(InputField field)
    {
        if (Stage.Input.Focus is NoticeView) return; // it lies above all windows

        if (IsInteractive && field.IsInteractable) field.Select();
        else if (field.IsFocused) Stage.Input.Focus = null;
    }

    /// <summary>Enter and Escape in that field press its window's buttons, but none of a window that is being left.</summary>
    protected void BindKeys(InputField field, ButtonInfo enter, ButtonInfo escape)
    {
        field.OnSubmit.Add(_ => Press(enter));
        field.OnCancel.Add(_ => Press(escape));

        void Press(ButtonInfo button)
        {
            if (IsInteractive) button.Invoke();
        }
    }

    protected virtual void SetInteractive(bool value) => SetInteractiveAction?.Invoke(value);
}
