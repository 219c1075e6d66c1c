namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>
/// Base class of the screens for the list of quests and for the open quest. Errors and questions appear on top of these screens.
/// </summary>
public abstract class EntryState : NestedState, IEntryState
{
    public static EventArgs Unsaved { get; } = new("quest_builder_unsaved");

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(Unsaved)) return Open<UnsavedState>(layer: 1);
        return args is ErrorEventArgs error ? new Transition<ErrorState, ErrorArgs>(new(GetType(), error.Message)) : base.Event(args);
    }
}
