/*
 * Returns to the selector on OpenSelector and leaves other events to SwitchState. On entry it
 * starts the nested machine and then, if EntryArgs name errors or warnings, has the editor show
 * them.
 */
namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Shows the open quest.</summary>
public sealed class EditorState(
    IEditor editor,
    INestedStateMachine nestedStateMachine,
    IEditorEntryState entryState,
    IConnectionPendingState connectionPendingState,
    IConnectionExitState connectionExitState) : SwitchState(nestedStateMachine, entryState, connectionPendingState, connectionExitState)
{
    public static EventArgs OpenSelector { get; } = new("quest_builder_selection");

    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(OpenSelector) ? new Transition<SelectorState>() : base.Event(args);

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        // EditorEntryState answers the ValidationInfos event, so it must run before a validation
        // window can open.
        NestedStateMachine.Start<EditorEntryState>();

        if (args is not EntryArgs entry) return;
        if (entry.Id == ErrorsEntry) editor.ShowValidationErrors();
        if (entry.Id == WarningsEntry) editor.ShowValidationWarnings();
    }
}
