/*
 * Turns three events into transitions to EditorState and passes the rest to the base class.
 * SelectorState and EditorState both derive from it, so the same events work from the list and
 * from an open quest. The validation events also carry an entry id, which EditorState.OnEnter
 * compares with the same constants.
 */
namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Base class of the screens that can open a quest, or a quest together with its errors or warnings.</summary>
public abstract class SwitchState(
    INestedStateMachine nestedStateMachine,
    IEntryState entryState,
    IConnectionPendingState connectionPendingState,
    IConnectionExitState connectionExitState) : NestingState(nestedStateMachine, entryState, connectionPendingState, connectionExitState)
{
    protected const string ErrorsEntry = "validation_errors";
    protected const string WarningsEntry = "validation_warnings";

    public static EventArgs Edit { get; } = new("quest_builder_edit");

    public static EventArgs ValidationErrors { get; } = new("quest_validation_errors");

    public static EventArgs ValidationWarnings { get; } = new("quest_validation_warnings");

    public override ITransition<IState>? Event(EventArgs args)
    {
        // Without EntryArgs, EditorState asks for no validation results.
        if (args.Is(Edit)) return new Transition<EditorState>();
        if (args.Is(ValidationErrors)) return new Transition<EditorState, EntryArgs>(new(ErrorsEntry));
        if (args.Is(ValidationWarnings)) return new Transition<EditorState, EntryArgs>(new(WarningsEntry));
        return base.Event(args);
    }
}
