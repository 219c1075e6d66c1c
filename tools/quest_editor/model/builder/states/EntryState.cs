namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>A screen of the editor, over which errors are shown.</summary>
public abstract class EntryState : NestedState, IEntryState
{
    public override ITransition<IState>? Event(EventArgs args) => args is ErrorEventArgs error
        ? new Transition<ErrorState, ErrorArgs>(new(GetType(), error.Message))
        : base.Event(args);
}
