namespace Brassfold.Common.View.Bindings;

/// <summary>A view that is notified when another window covers it. Subclasses and listeners decide how to react.</summary>
public abstract class InteractableView : ActivableView
{
    [SetByCode]
    private IInteractableViewModel? viewModel;

    public event Action<bool>? SetInteractiveAction;

    protected bool IsInteractive => viewModel?.IsInteractive.Value == true;

    /// <summary>
    /// Connects the view with its view-model, which then shows and hides the view. Must be called before <c>base.OnStarted()</c>, normally
    /// by the <c>[Inject]</c> method of a subclass.
    /// </summary>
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

    /// <summary>Keeps the keyboard focus in the only input field of a window while nothing covers the field. Call this in each frame.</summary>
    protected void HoldKeyboard(InputField field)
    {
        if (IsInteractive && field.IsInteractable && field.IsInReach()) field.Select();
        else if (field.IsFocused) Stage.Input.Focus = null;
    }

    /// <summary>Makes Enter and Escape in an input field press two buttons of its window, unless the window is closing.</summary>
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
