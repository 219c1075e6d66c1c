namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Changes the health of each hero in the car by a percentage of his maximum health.</summary>
public interface IChangeHpNode : INode, INodeWithCount
{
    ModelItem<int> HP { get; }
}

public sealed class ChangeHpNode(IdInfo ids) : Node(ids), IChangeHpNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.ChangeHp;
    public ModelItem<int> HP { get; } = new(0);

    public void SetCount(int count) => HP.Set(count);

    public int GetCount() => HP.Value;
}
