namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Waits until the player has fought a named squad.</summary>
public interface IBattleNode : INodeWithEntityID, INodeWithEntityKey, INodeWithEntityDescription
{
    ModelItem<string?> EntityID { get; }
    ModelItem<string?> BackgroundKey { get; }
    ModelItem<string?> EnrageKey { get; }
}

public sealed class BattleNode(IdInfo ids) : NodeWithEntityID(ids), IBattleNode
{
    /// <summary>What the game takes for no background of its own.</summary>
    internal const string DefaultBackground = "default";

    public override NodeTypeEnum NodeType => NodeTypeEnum.Battle;
    public ModelItem<string?> BackgroundKey { get; } = new(null);
    public ModelItem<string?> EnrageKey { get; } = new(null);

    public void SetEntityKey(string? entityKey) => BackgroundKey.Set(entityKey);

    public string GetEntityKey() => string.IsNullOrEmpty(BackgroundKey.Value) ? DefaultBackground : BackgroundKey.Value;

    public void SetEntityDescription(string? entityDescription) => EnrageKey.Set(entityDescription);

    public string? GetEntityDescription() => EnrageKey.Value;
}
