namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Continues with a random transition, according to the weights of the transitions.</summary>
public interface IRandomNode : INode
{
    IReadOnlyModelItemList<IWeight> Weights { get; }

    /// <summary>Adds a weight and its transition.</summary>
    void AddWeight();

    void DeleteWeight(ushort id);
}

public sealed class RandomNode(Quests.IRandomNode target) : Node(target), IRandomNode
{
    private const int DefaultWeight = 100;

    public IReadOnlyModelItemList<IWeight> Weights => target.Weights;

    public void AddWeight() => target.CreateWeight(DefaultWeight);

    public void DeleteWeight(ushort id)
    {
        IWeight weight = target.Weights.Single(weight => weight.LocalID == id);
        target.Weights.Remove(weight);
        DeleteTransition(weight.TransitionID);
    }
}
