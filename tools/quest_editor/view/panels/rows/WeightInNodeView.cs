/*
 * Edits one weight as a positive number and names the node to which it leads, or says that there
 * is no target yet.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

/// <summary>Edits the weight of a random transition.</summary>
public sealed class WeightInNodeView : RowView
{
    private FieldView countInput = null!;
    private TextLabel targetLabel = null!;

    public void Initialize(IWeightViewModel weight, IRandomNodeViewModel node)
    {
        OnDelete(() => node.DeleteWeight(weight.ID));
        Connect(countInput, weight.Weight, FieldRule.PositiveNumber("Weight"), weight.SetWeight, node);
        Bind(
            weight.TargetNode,
            target => targetLabel.Text = target is null ? "<color=quiet>no target yet</color>" : $"to {NameOf(target)}");
    }

    /// <summary>
    /// An empty name falls back to the node type: node 5 named Wolf reads "#5 Wolf", and without a
    /// name its type follows the number.
    /// </summary>
    private static string NameOf(INode node) =>
        TextLabel.AsTyped($"#{node.LocalID} {(string.IsNullOrEmpty(node.Name.Value) ? $"{node.NodeType}" : node.Name.Value)}");
}
