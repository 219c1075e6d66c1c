namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Moves the car to a location, and to a certain cell there unless the position is (0, 0).</summary>
public interface IGotoLocationNode : INode
{
    IReadOnlyModelItem<string?> LocationID { get; }
    IPosition SpawnPosition { get; }

    void SetLocationID(string? id);
}

public sealed class GotoLocationNode(Quests.IGotoLocationNode target) : Node(target), IGotoLocationNode
{
    public IReadOnlyModelItem<string?> LocationID => target.LocationID;
    public IPosition SpawnPosition => target.Positions[0];

    public void SetLocationID(string? id) => target.LocationID.Set(id);
}
