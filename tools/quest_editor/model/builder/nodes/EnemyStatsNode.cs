namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Defines the price of an enemy's stats. The game ignores this node type.</summary>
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
