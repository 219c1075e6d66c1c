/*
 * Exposes one weight of a random node to the editor. Its values come straight from the model's
 * weight and the target from that weight's transition, while IsInteractive and IsActive are those
 * of the random node, so a weight has no interaction state of its own.
 */
namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IWeightViewModel : IInteractableViewModel
{
    ushort ID { get; }
    IReadOnlyModelItem<int> Weight { get; }

    /// <summary>The target of the transition that has this weight.</summary>
    IReadOnlyModelItem<Model.Quests.INode?> TargetNode { get; }

    void SetWeight(int weight);
}

public sealed class WeightViewModel(IWeight weight, IRandomNodeViewModel parent) : IWeightViewModel
{
    public ushort ID => weight.LocalID;
    public IReadOnlyModelItem<int> Weight => weight.Value;
    public IReadOnlyModelItem<Model.Quests.INode?> TargetNode => weight.Transition.TargetNode;
    public IReadOnlyModelItem<bool> IsInteractive => parent.IsInteractive;
    public IReadOnlyModelItem<bool> IsActive => parent.IsActive;

    public void SetWeight(int weightValue) => weight.SetValue(weightValue);
}
