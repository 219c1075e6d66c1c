namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IRandomNodeViewModel : INodeViewModel
{
    IReadOnlyModelItemList<IWeightViewModel> Weights { get; }

    void DeleteWeight(ushort id);
}

/// <summary>
/// Represents a node that continues with a random transition. Each transition has a weight, which is created and deleted with it.
/// </summary>
public sealed class RandomNodeViewModel : NodeViewModel, IRandomNodeViewModel
{
    private readonly Editing.IRandomNode node;
    private readonly MirroredList<IWeight, IWeightViewModel> weights;

    public RandomNodeViewModel(Editing.IRandomNode node, IEditorViewModel parent) : base(node, parent)
    {
        this.node = node;
        weights = Own(new MirroredList<IWeight, IWeightViewModel>(node.Weights, weight => new WeightViewModel(weight, this)));
        Options.Add("Add transition", node.AddWeight);
    }

    public IReadOnlyModelItemList<IWeightViewModel> Weights => weights.Items;

    public void DeleteWeight(ushort id) => node.DeleteWeight(id);
}
