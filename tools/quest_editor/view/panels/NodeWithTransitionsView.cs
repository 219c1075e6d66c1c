using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

/// <summary>Adds the list of transitions to the panel of a node.</summary>
public abstract class NodeWithTransitionsView<T> : NodeView<T> where T : class, INodeViewModel
{
    private RowsView transitions = null!;
    private TransitionInNodeView transitionProto = null!;

    protected override void Show(T node) =>
        Connect(transitions, node.Transitions, transitionProto, (row, transition) => row.Initialize(transition, Context));
}
