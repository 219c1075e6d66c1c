namespace Brassfold.Cinderlot.Model.Quests.Builder;

public interface IValidationInfosState : INestedState;

/// <summary>The list of what is wrong with the open quest.</summary>
public sealed class ValidationInfosState : ClosableState, IValidationInfosState
{
    /// <summary>The designer may look at the list while a save comes to nothing, and must still learn of it.</summary>
    public override ITransition<IState>? Event(EventArgs args) => args is ErrorEventArgs error
        ? new Transition<ErrorState, ErrorArgs>(new(typeof(EditorEntryState), error.Message))
        : base.Event(args);

    protected override ITransition<IState> GetBackTransition() => new Transition<EditorEntryState>();
}
