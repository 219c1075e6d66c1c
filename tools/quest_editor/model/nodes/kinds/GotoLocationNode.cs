namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Moves the car to a location, and to a certain cell there unless the position is (0, 0).</summary>
public interface IGotoLocationNode : INodeWithEntityID, INodeWithPositions
{
    ModelItem<string?> LocationID { get; }
}

public sealed class GotoLocationNode(IdInfo ids) : Node(ids), IGotoLocationNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.GotoLocation;
    public ModelItem<string?> LocationID { get; } = new(null);
    public ModelItem<int> PositionsCount { get; } = new(1);
    public ModelItemList<IPosition> Positions { get; } = [new Position(index: 0, x: 0, y: 0)];

    /// <summary>Does nothing, because the car always has exactly one position.</summary>
    public void AddPosition()
    {
    }

    public void LoadPosition(int index, int x, int y)
    {
        Positions.ClearCollection();
        Positions.Add(new Position(index, x, y));
        PositionsCount.Set(1);
    }

    public void SetEntityID(string? entityID) => LocationID.Set(entityID);

    public string? GetEntityID() => LocationID.Value;
}
