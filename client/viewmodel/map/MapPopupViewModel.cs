namespace Brassfold.Cinderlot.ViewModel.Map;

/// <summary>A window over the map. Its view must not press a button that is locked, so doing so is an error.</summary>
public abstract class MapPopupViewModel<TState>(INestedStateMachine windows) : NestedStateMachineViewModel<TState>(windows)
{
    /// <summary>For a button that is never locked on its own.</summary>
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
