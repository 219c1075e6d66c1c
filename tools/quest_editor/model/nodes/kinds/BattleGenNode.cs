namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Waits until the player has fought any squad of a threat level.</summary>
public interface IBattleGenNode : INodeWithCount, INodeWithEntityKey, INodeWithEntityDescription
{
    /// <summary>A <see cref="Shared.ThreatLevelEnum"/>.</summary>
    ModelItem<int> DifficultyID { get; }

    ModelItem<string?> BackgroundKey { get; }
    ModelItem<string?> EnrageKey { get; }
}

public sealed class BattleGenNode(IdInfo ids) : Node(ids), IBattleGenNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.BattleGen;
    public ModelItem<int> DifficultyID { get; } = new(0);
    public ModelItem<string?> BackgroundKey { get; } = new(null);
    public ModelItem<string?> EnrageKey { get; } = new(null);

    public void SetCount(int count) => DifficultyID.Set(count);

    public int GetCount() => DifficultyID.Value;

    public void SetEntityKey(string? entityKey) => BackgroundKey.Set(entityKey);

    public string GetEntityKey() => string.IsNullOrEmpty(BackgroundKey.Value) ? BattleNode.DefaultBackground : BackgroundKey.Value;

    public void SetEntityDescription(string? entityDescription) => EnrageKey.Set(entityDescription);

    public string? GetEntityDescription() => EnrageKey.Value;
}
