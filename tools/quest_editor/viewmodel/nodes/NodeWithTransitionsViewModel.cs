namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

/// <summary>Base class of the nodes to which the user can add transitions without a weight or a dialogue option.</summary>
public abstract class NodeWithTransitionsViewModel : NodeViewModel
{
    protected NodeWithTransitionsViewModel(Editing.INode node, IEditorViewModel parent) : base(node, parent) =>
        Options.Add("Add transition", CreateTransition);
}
