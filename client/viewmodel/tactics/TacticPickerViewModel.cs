using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

/// <summary>View-model of a window that edits the selected rule of a tactic.</summary>
public interface ITacticPickerViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<ITacticNodeViewModel?> CurrentNode { get; }

    void Close();
}

/// <inheritdoc cref="ITacticPickerViewModel"/>
public abstract class TacticPickerViewModel<TState> : NestedStateMachineViewModel<TState>, ITacticPickerViewModel
{
    private readonly INestedStateMachine windows;
    private readonly OwnedItem<TacticNodeViewModel> currentNode = new();

    protected TacticPickerViewModel(ITacticsModel tactics, INestedStateMachine windows) : base(windows)
    {
        Tactics = tactics;
        this.windows = windows;
        Own(currentNode);
        Bind(tactics.CurrentNode, ShowNode);
    }

    public IReadOnlyModelItem<ITacticNodeViewModel?> CurrentNode => currentNode;

    protected ITacticsModel Tactics { get; }

    public void Close() => windows.Event(ClosableState.CloseButton);

    private void ShowNode(ITacticNodeModel? node)
    {
        if (node is not null && Tactics.CurrentHero.Value is { } hero) currentNode.Set(new TacticNodeViewModel(node, hero));
    }
}
