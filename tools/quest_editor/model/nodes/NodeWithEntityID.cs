namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>A node that does something to one thing.</summary>
public abstract class NodeWithEntityID(IdInfo ids) : Node(ids), INodeWithEntityID
{
    public ModelItem<string?> EntityID { get; } = new(null);

    public void SetEntityID(string? entityID) => EntityID.Set(entityID);

    public string? GetEntityID() => EntityID.Value;
}
