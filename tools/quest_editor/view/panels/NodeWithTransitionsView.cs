using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

/// <summary>Adds a row for each way out.</summary>
public abstract class NodeWithTransitionsView<T> : NodeView<T> where T : class, INodeViewModel
{
    private RowsView transitions = null!;
    private TransitionInNodeView transitionProto = null!;

    protected override void Show(T node) =>
        Connect(transitions, node.Transitions, transitionProto, (row, transition) => row.Initialize(transition, Context));
}
