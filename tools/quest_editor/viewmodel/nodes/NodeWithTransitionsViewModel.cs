namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

/// <summary>A node whose ways out the designer adds by himself.</summary>
public abstract class NodeWithTransitionsViewModel : NodeViewModel
{
    protected NodeWithTransitionsViewModel(Editing.INode node, IEditorViewModel parent) : base(node, parent) =>
        Options.Add("Add transition", CreateTransition);
}
