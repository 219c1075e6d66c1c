namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Base type of the nodes that wait until the player has fought a battle.</summary>
public interface IBattleBaseNode : INodeWithEntityKey, INodeWithEntityDescription
{
    ModelItem<string?> BackgroundKey { get; }
    ModelItem<string?> EnrageKey { get; }
}

public abstract class BattleBaseNode(IdInfo ids) : Node(ids), IBattleBaseNode
{
    /// <summary>The key for which the game shows the background of the car's cell.</summary>
    private const string DefaultBackground = "default";

    public ModelItem<string?> BackgroundKey { get; } = new(null);
    public ModelItem<string?> EnrageKey { get; } = new(null);

    public void SetEntityKey(string? entityKey) => BackgroundKey.Set(entityKey);

    public string GetEntityKey() => string.IsNullOrEmpty(BackgroundKey.Value) ? DefaultBackground : BackgroundKey.Value;

    public void SetEntityDescription(string? entityDescription) => EnrageKey.Set(entityDescription);

    public string? GetEntityDescription() => EnrageKey.Value;
}
