namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Continues with a random transition, according to the weights of the transitions.</summary>
public interface IRandomNode : INode
{
    ModelItemList<IWeight> Weights { get; }

    /// <summary>Adds a weight and its transition.</summary>
    void CreateWeight(int weight);

    void LoadWeight(ushort localID, int id, ushort transitionID, int weight);

    /// <summary>Loads a weight of an old project, in which weights refer to transitions by <see cref="IElement.ID"/>.</summary>
    void LoadWeight(ushort localID, int id, int transitionID, int weight);
}

public sealed class RandomNode(IdInfo ids) : Node(ids), IRandomNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.Random;
    public ModelItemList<IWeight> Weights { get; } = [];

    public override void CreateTransition() => CreateTransition(EventFactory.RandomChecked);

    public void CreateWeight(int weight) =>
        Weights.Add(InternalFactory.CreateWeight(UID, CreateTransition(EventFactory.RandomChecked), weight));

    public void LoadWeight(ushort localID, int id, ushort transitionID, int weight) =>
        LoadWeight(localID, id, Transitions.Single(each => each.LocalID == transitionID), weight);

    public void LoadWeight(ushort localID, int id, int transitionID, int weight) =>
        LoadWeight(localID, id, Transitions.Single(each => each.ID == transitionID), weight);

    private void LoadWeight(ushort localID, int id, ITransition transition, int weight) =>
        Weights.Add(InternalFactory.LoadWeight(ElementIds.MakeUnique(localID, Weights, UID), id, UID, transition, weight));
}
