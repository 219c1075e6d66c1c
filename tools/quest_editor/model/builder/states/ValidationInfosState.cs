namespace Brassfold.Cinderlot.Model.Quests.Builder;

public interface IValidationInfosState : INestedState;

/// <summary>The list of what is wrong with the open quest.</summary>
public sealed class ValidationInfosState : ClosableState, IValidationInfosState
{
    protected override ITransition<IState> GetBackTransition() => new Transition<EditorEntryState>();
}
