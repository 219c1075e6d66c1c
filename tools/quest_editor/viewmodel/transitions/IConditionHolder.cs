namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

/// <summary>Represents an element with conditions: a transition or a dialogue option.</summary>
public interface IConditionHolder : Editing.IErrorHandler, IEventsProvider, IInteractableViewModel
{
    void DeleteCondition(ushort conditionID);
}
