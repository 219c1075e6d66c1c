namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Says whether the designer is at the list of quests or in one of them.</summary>
public sealed class BuilderStateMachine : StateMachine, IMainStateMachine
{
    [Inject]
    public void Create(SelectorState selectorState, EditorState editState)
    {
        Add(selectorState);
        Add(editState);
    }
}
