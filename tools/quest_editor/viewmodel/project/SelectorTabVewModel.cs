namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface ISelectorTabVewModel : IInteractableViewModel
{
    void Deselect();
}

/// <summary>Represents the tab of the quest list.</summary>
public sealed class SelectorTabVewModel(IReadOnlyNestedStateMachine stateMachine, Editing.ISelector selector)
    : NestedStateMachineViewModel<Editing.ISelectorEntryState>(stateMachine), ISelectorTabVewModel
{
    public void Deselect() => selector.Unselect();
}
