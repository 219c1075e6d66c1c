namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Adds enemies or interactive objects to a map.</summary>
public interface IAddSpawnNode
    : INodeWithEntityID, INodeWithEntityKey, INodeWithEntityDescription, INodeWithCount, INodeWithFlags, INodeWithPositions
{
    ModelItem<string?> SpawnID { get; }
    ModelItem<string?> LocationID { get; }
    ModelItem<string?> BehaviourKey { get; }
    ModelItem<SpawnTypeEnum> SpawnType { get; }

    /// <summary>
    /// Whether the objects appear at once if the player is in the location. Otherwise, they appear when he next enters it.
    /// </summary>
    ModelItem<bool> SpawnImmediate { get; }

    ModelItem<bool> Impassible { get; }
}

public sealed class AddSpawnNode(IdInfo ids) : Node(ids), IAddSpawnNode
{
    private int lastPosition;

    public override NodeTypeEnum NodeType => NodeTypeEnum.AddSpawn;
    public ModelItem<string?> SpawnID { get; } = new(null);
    public ModelItem<string?> LocationID { get; } = new(null);
    public ModelItem<string?> BehaviourKey { get; } = new(null);
    public ModelItem<SpawnTypeEnum> SpawnType { get; } = new(SpawnTypeEnum.Enemy);
    public ModelItem<bool> SpawnImmediate { get; } = new(false);
    public ModelItem<bool> Impassible { get; } = new(false);

    /// <summary>The maximum number of objects to add. The game puts one object on each position.</summary>
    public ModelItem<int> PositionsCount { get; } = new(0);

    public ModelItemList<IPosition> Positions { get; } = [];

    public void AddPosition() => Positions.Add(new Position(++lastPosition, x: 0, y: 0));

    public void LoadPosition(int index, int x, int y)
    {
        // After a merge, two positions can have the same index, and the editor would then delete the wrong one.
        if (Positions.Any(position => position.Index == index)) index = lastPosition + 1;
        lastPosition = Math.Max(lastPosition, index);
        Positions.Add(new Position(index, x, y));
    }

    public void SetEntityID(string? entityID) => SpawnID.Set(entityID);

    public string? GetEntityID() => SpawnID.Value;

    public void SetEntityKey(string? entityKey) => LocationID.Set(entityKey);

    public string? GetEntityKey() => LocationID.Value;

    public void SetEntityDescription(string? entityDescription) => BehaviourKey.Set(entityDescription);

    public string? GetEntityDescription() => BehaviourKey.Value;

    public void SetCount(int count) => SpawnType.Set((SpawnTypeEnum)count);

    public int GetCount() => (int)SpawnType.Value;

    public IEnumerable<string> GetFlags()
    {
        if (SpawnImmediate.Value) yield return nameof(SpawnImmediate);
        if (Impassible.Value) yield return nameof(Impassible);
    }

    public void SetFlag(string flag)
    {
        if (flag == nameof(SpawnImmediate)) SpawnImmediate.Set(true);
        if (flag == nameof(Impassible)) Impassible.Set(true);
    }
}
