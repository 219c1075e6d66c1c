namespace Brassfold.Cinderlot.ViewModel.Map;

/// <summary>
/// Base class for windows above the map. A view must not call an action whose button is inactive, so this causes an exception.
/// </summary>
public abstract class MapPopupViewModel<TState>(INestedStateMachine windows) : NestedStateMachineViewModel<TState>(windows)
{
    /// <summary>Always true. For buttons that are never disabled.</summary>
    protected IReadOnlyModelItem<bool> Always { get; } = new ModelItem<bool>(true);

    protected void RequireInteractive(bool isButtonInteractive = true)
    {
        if (!IsInteractive.Value || !isButtonInteractive) throw new InvalidOperationException($"{GetType().Name} takes no such input now");
    }

    protected void Press(EventArgs button)
    {
        RequireInteractive();
        windows.Event(button);
    }
}
