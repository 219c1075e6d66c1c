namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Only waits for its conditions. The game ignores the enemy id and the cost that the node contains.</summary>
public interface IEnemyStatsNode : INode
{
    IReadOnlyModelItem<string?> EntityID { get; }
    IReadOnlyModelItem<int> Cost { get; }

    void SetEntityID(string? id);
    void SetCost(int cost);
}

public sealed class EnemyStatsNode(Quests.IEnemyStatsNode target) : Node(target), IEnemyStatsNode
{
    public IReadOnlyModelItem<string?> EntityID => target.EntityID;
    public IReadOnlyModelItem<int> Cost => target.Cost;

    public void SetEntityID(string? id) => target.EntityID.Set(id);

    public void SetCost(int cost) => target.Cost.Set(cost);
}
