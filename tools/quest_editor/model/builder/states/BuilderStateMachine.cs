namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Switches between the list of quests and the open quest.</summary>
public sealed class BuilderStateMachine : StateMachine, IMainStateMachine
{
    [Inject]
    public void Create(SelectorState selectorState, EditorState editState)
    {
        Add(selectorState);
        Add(editState);
    }
}
