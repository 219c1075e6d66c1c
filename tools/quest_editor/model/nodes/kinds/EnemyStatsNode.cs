namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Defines the price of an enemy's stats. The game ignores this node type.</summary>
public interface IEnemyStatsNode : INodeWithEntityID, INodeWithCount
{
    ModelItem<string?> EntityID { get; }
    ModelItem<int> Cost { get; }
}

public sealed class EnemyStatsNode(IdInfo ids) : NodeWithEntityID(ids), IEnemyStatsNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.EnemyStats;
    public ModelItem<int> Cost { get; } = new(0);

    public void SetCount(int count) => Cost.Set(count);

    public int GetCount() => Cost.Value;
}
