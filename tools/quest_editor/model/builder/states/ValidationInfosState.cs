namespace Brassfold.Cinderlot.Model.Quests.Builder;

public interface IValidationInfosState : INestedState;

/// <summary>Shows the errors or warnings of the open quest one by one.</summary>
public sealed class ValidationInfosState : ClosableState, IValidationInfosState
{
    /// <summary>Replaces this window with the error window if a save or load fails while it is open.</summary>
    public override ITransition<IState>? Event(EventArgs args) => args is ErrorEventArgs error
        ? new Transition<ErrorState, ErrorArgs>(new(typeof(EditorEntryState), error.Message))
        : base.Event(args);

    protected override ITransition<IState> GetBackTransition() => new Transition<EditorEntryState>();
}
