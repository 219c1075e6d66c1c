/*
 * Forwards entity edits to the wrapped quest node and keeps no copy of the list.
 */
namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Contains a list of keys with amounts, for example of items.</summary>
public interface INodeWithEntities : INode
{
    IReadOnlyModelItemList<IEntity> Entities { get; }

    void AddEntity(string key, int count);
    void DeleteEntity(ushort id);
}

public abstract class NodeWithEntities(Quests.INodeWithEntities target) : Node(target), INodeWithEntities
{
    public IReadOnlyModelItemList<IEntity> Entities => target.Entities;

    public void AddEntity(string key, int count) => target.CreateEntity(key, count);

    /// <summary>
    /// First throws if no entity has this id, so pass one taken from Entities.
    /// </summary>
    public void DeleteEntity(ushort id) => target.Entities.Remove(target.Entities.First(entity => entity.LocalID == id));
}
