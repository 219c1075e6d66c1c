namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Only waits for its conditions. The game ignores the enemy id and the cost that the node contains.</summary>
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
