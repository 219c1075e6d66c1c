namespace Brassfold.Cinderlot.ViewModel.Battle;

public interface IResultViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<bool> IsCloseInteractive { get; }

    IReadOnlyModelItem<string?> CloseTextKey { get; }

    void Close();
}

/// <summary>The window after a map battle; closing it leaves the battlefield.</summary>
public abstract class ResultViewModel<TState>(IReadOnlyNestedStateMachine windows)
    : NestedStateMachineViewModel<TState>(windows), IResultViewModel
{
    public IReadOnlyModelItem<bool> IsCloseInteractive => IsInteractive;

    public abstract IReadOnlyModelItem<string?> CloseTextKey { get; }

    public void Close()
    {
        // A second tap may still arrive while the window fades.
        if (IsCloseInteractive.Value) LeaveBattle();
    }

    protected abstract void LeaveBattle();
}
