/*
 * Lists the weights of a random node, one cloned row each; the node is passed along because rows
 * delete through it.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

public sealed class RandomNodeView : NodeView<IRandomNodeViewModel>
{
    private RowsView weights = null!;
    private WeightInNodeView weightProto = null!;

    protected override void Show(IRandomNodeViewModel node) =>
        Connect(weights, node.Weights, weightProto, (row, weight) => row.Initialize(weight, node));
}
