using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

/// <summary>How often chance takes a way.</summary>
public sealed class WeightInNodeView : RowView
{
    private FieldView countInput = null!;

    public void Initialize(IWeightViewModel weight, IRandomNodeViewModel node)
    {
        OnDelete(() => node.DeleteWeight(weight.ID));
        Connect(countInput, weight.Weight, FieldRule.PositiveNumber("Weight"), weight.SetWeight, node);
    }
}
