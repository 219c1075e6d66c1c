/*
 * Starts the nested machine at SelectorEntryState each time the quest list is entered, and
 * inherits from SwitchState the events that lead on to EditorState.
 */
namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Shows the list of quests.</summary>
public sealed class SelectorState(
    INestedStateMachine nestedStateMachine,
    ISelectorEntryState entryState,
    IConnectionPendingState connectionPendingState,
    IConnectionExitState connectionExitState) : SwitchState(nestedStateMachine, entryState, connectionPendingState, connectionExitState)
{
    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        NestedStateMachine.Start<SelectorEntryState>();
    }
}
