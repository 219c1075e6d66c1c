namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

/// <summary>What has conditions: a way out of a node, or an answer.</summary>
public interface IConditionHolder : Editing.IErrorHandler, IEventsProvider, IInteractableViewModel
{
    void DeleteCondition(ushort conditionID);
}
