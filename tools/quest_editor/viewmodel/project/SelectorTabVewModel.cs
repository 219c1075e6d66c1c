namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface ISelectorTabVewModel : IInteractableViewModel
{
    void Deselect();
}

/// <summary>Represents the tab that leads from an open quest back to the list of quests.</summary>
public sealed class SelectorTabVewModel(IReadOnlyNestedStateMachine stateMachine, Editing.ISelector selector)
    : NestedStateMachineViewModel<Editing.ISelectorEntryState>(stateMachine), ISelectorTabVewModel
{
    public void Deselect() => selector.Unselect();
}
