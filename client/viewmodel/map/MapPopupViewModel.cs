namespace Brassfold.Cinderlot.ViewModel.Map;

/// <summary>
/// Base class for the view-models of windows above the map. If a view calls one of their actions while the window is not interactive, most
/// of them throw an exception.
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
