namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Base class of several nodes that refer to one object by its id.</summary>
public abstract class NodeWithEntityID(IdInfo ids) : Node(ids), INodeWithEntityID
{
    public ModelItem<string?> EntityID { get; } = new(null);

    public void SetEntityID(string? entityID) => EntityID.Set(entityID);

    public string? GetEntityID() => EntityID.Value;
}
