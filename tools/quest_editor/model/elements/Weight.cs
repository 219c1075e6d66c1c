namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>The weight of a random node's transition. A transition with a higher weight is chosen more often.</summary>
public interface IWeight : IElement
{
    ITransition Transition { get; }
    ushort TransitionID { get; }
    IReadOnlyModelItem<int> Value { get; }

    void SetValue(int weight);
}

public sealed class Weight(IdInfo ids, ITransition transition, int weight) : Element(ids), IWeight
{
    private readonly ModelItem<int> value = new(weight);

    public ITransition Transition => transition;
    public ushort TransitionID => transition.LocalID;
    public IReadOnlyModelItem<int> Value => value;

    public void SetValue(int weight) => value.Set(weight);
}
