namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Removes the map objects that another node of the quest has added. The entity id is the local id of that node.</summary>
public interface IRemoveSpawnNode : INodeWithEntityID
{
    ModelItem<string?> EntityID { get; }
}

public sealed class RemoveSpawnNode(IdInfo ids) : NodeWithEntityID(ids), IRemoveSpawnNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.RemoveSpawn;
}
