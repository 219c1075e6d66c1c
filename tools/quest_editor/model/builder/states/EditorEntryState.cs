namespace Brassfold.Cinderlot.Model.Quests.Builder;

public interface IEditorEntryState : IEntryState;

/// <summary>Shows the canvas with the nodes of the open quest.</summary>
public sealed class EditorEntryState : EntryState, IEditorEntryState
{
    public static EventArgs ValidationInfos { get; } = new("validation_infos_transition");

    public override ITransition<IState>? Event(EventArgs args) => args.Is(ValidationInfos)
        ? new Transition<ValidationInfosState, LayerArgs>(new(layer: 1))
        : base.Event(args);
}
