namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Base class of the nodes that contain a list of keys with amounts, for example of items.</summary>
public abstract class NodeWithEntities(IdInfo ids) : Node(ids), INodeWithEntities
{
    public ModelItemList<IEntity> Entities { get; } = [];

    public void CreateEntity(string key, int count) => Entities.Add(InternalFactory.CreateEntity(UID, key, count));

    public void LoadEntity(ushort localID, int id, string key, int count) =>
        Entities.Add(InternalFactory.LoadEntity(ElementIds.MakeUnique(localID, Entities, UID), id, UID, key, count));
}
