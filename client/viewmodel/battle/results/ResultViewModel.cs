namespace Brassfold.Cinderlot.ViewModel.Battle;

public interface IResultViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<bool> IsCloseInteractive { get; }

    IReadOnlyModelItem<string?> CloseTextKey { get; }

    void Close();
}

/// <summary>View-model of the result window after a battle on the map. Closing it also closes the battle.</summary>
public abstract class ResultViewModel<TState>(IReadOnlyNestedStateMachine windows)
    : NestedStateMachineViewModel<TState>(windows), IResultViewModel
{
    public IReadOnlyModelItem<bool> IsCloseInteractive => IsInteractive;

    public abstract IReadOnlyModelItem<string?> CloseTextKey { get; }

    public void Close()
    {
        // Ignore a second click, because the first one has already closed the battle.
        if (IsCloseInteractive.Value) LeaveBattle();
    }

    protected abstract void LeaveBattle();
}
